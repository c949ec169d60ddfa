#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"

#include "Engine/Core/Format.h"
#include "Scripts/CakeDecorator/DessertReference.h"

namespace {

std::string KeyOf(int episodeIndex, int dessertIndex, int layerIndex) {
  return Format("{0}:{1}:{2}", episodeIndex, dessertIndex, layerIndex);
}

}  // namespace

void PlayerCakeDecoratorData::SetCakeDecoratorChoice(int episodeIndex, int dessertIndex,
                                                     int layerIndex, int choiceIndex) {
  Choices[KeyOf(episodeIndex, dessertIndex, layerIndex)] = choiceIndex;
}

void PlayerCakeDecoratorData::SetCakeDecoratorChoice(const CakePatternChoice& choice) {
  SetCakeDecoratorChoice(choice.EpisodeIndex, choice.DessertIndex, choice.LayerIndex,
                         choice.ChoiceIndex);
}

int PlayerCakeDecoratorData::GetCakeDecoratorChoice(int episodeIndex, int dessertIndex,
                                                    int layerIndex) const {
  auto found = Choices.find(KeyOf(episodeIndex, dessertIndex, layerIndex));
  return found == Choices.end() ? -1 : found->second;
}

std::int64_t PlayerCakeDecoratorData::GetCakeDecoratorEpisodeUnlockTime(int episodeIndex) const {
  auto found = UnlockTimetamps.find(episodeIndex);
  return found == UnlockTimetamps.end() ? 0 : found->second;
}

void PlayerCakeDecoratorData::SetCakeDecoratorEpisodeUnlockTime(int episodeIndex,
                                                                std::int64_t value) {
  UnlockTimetamps[episodeIndex] = value;
}
