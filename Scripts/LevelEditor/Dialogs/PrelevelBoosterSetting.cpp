#include "Scripts/LevelEditor/Dialogs/PrelevelBoosterSetting.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Board/Pieces/Boosters/ReplacementBooster.h"
#include "Scripts/LevelEditor/Dialogs/DialogManager.h"
#include "Scripts/LevelEditor/Kit/Inks.h"
#include "Scripts/LevelEditor/Kit/Rows.h"
#include "Scripts/LevelEditor/Kit/TableEntry.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/TestPlay.h"

REGISTER(PrelevelBoosterSetting)

namespace {

const std::vector<std::string> ToggleTexts{"UnApply", "Apply"};
constexpr const char* DefaultDelayMovesOutputText = "Pre-Level Booster Moves Delay: ";
constexpr int HighestTier = 3;

bool CanBeTakenAlong(BoosterType type) {
  return ReplacementBooster::IsKind(type) && !Booster::IsUnlimited(type);
}

void Say(const Ref<Text>& label, const std::string& text, const Color& ink = Inks::Grey) {
  label->SetText(text);
  label->SetColor(ink);
}

struct Refusals {
  const char *noNumber, *negative, *tooHigh;
};

/// The typed number, if it is one from 0 to `most`; otherwise the label says why not.
std::optional<int> Taken(const Ref<TextField>& field, int most, const Ref<Text>& label,
                         const Refusals& refusals) {
  int number = 0;
  const char* refusal = !ParseTyped(field, number) ? refusals.noNumber
                        : number < 0               ? refusals.negative
                        : number > most            ? refusals.tooHigh
                                                   : nullptr;
  if (!refusal) return number;
  Say(label, refusal, Inks::Red);
  return std::nullopt;
}

}  // namespace

PrelevelBoosterSetting::PrelevelBoosterSetting()
    : BoosterListPanel(&LevelProfile::PrelevelBoosters, Constants::MaxPrelevelBoosterCount,
                       &CanBeTakenAlong) {}

void PrelevelBoosterSetting::Init(bool isApplyMode) {
  _isApplyMode = isApplyMode;
  for (const Ref<SceneObject>& part : _onlyEditing) part->SetActive(!isApplyMode);
  for (const Ref<SceneObject>& part : _onlyApplying) part->SetActive(isApplyMode);
  ShowMovesDelay();
  ShowHotStreakTier();
  DrawAllBoosters();
}

void PrelevelBoosterSetting::DrawAllBoosters() {
  if (!_isApplyMode) return BoosterListPanel::DrawAllBoosters();
  ClearRows(Table());
  const Boosters& applied = LevelEditorManager::Instance()->AppliedPreLevelBooster;
  for (BoosterType booster : List()) {
    bool isApplied = std::ranges::find(applied, booster) != applied.end();
    AddRow<TableEntry>(Table())->Init(
        ToText(booster), Bind([this](const std::string& name) { ApplyOrUnApplyBooster(name); }),
        ToggleTexts, isApplied);
  }
}

void PrelevelBoosterSetting::ApplyOrUnApplyBooster(const std::string& name) {
  auto booster = ParseEnum<BoosterType>(name);
  Boosters& applied = LevelEditorManager::Instance()->AppliedPreLevelBooster;
  if (booster && std::erase(applied, *booster) == 0) applied.push_back(*booster);
  DrawAllBoosters();
}

void PrelevelBoosterSetting::ShowMovesDelay() {
  auto level = LevelManager::Instance().CurrentLevelInfo();
  if (!level) return;
  int delay =
      LevelManager::Instance().AllLevelInfos()->GetPrelevelBoosterMovesDelay(level->Variant);
  ShowNumber(_delayMovesInputField, delay);
  Say(_delayMovesOutputLabel, DefaultDelayMovesOutputText + ToText(delay));
}

void PrelevelBoosterSetting::OnInputMovesDelay() {
  const auto& profile = LevelManager::Instance().AllLevelInfos();
  if (!profile) return;
  auto delay =
      Taken(_delayMovesInputField, profile->SingleLevelData.Moves - 1, _delayMovesOutputLabel,
            {.noNumber = "Error: Cannot parse moves, please only input digits",
             .negative = "Error: Cannot use negative value for moves",
             .tooHigh = "Error: Delayed moves count is too high"});
  if (!delay) return;
  profile->SetPrelevelBoosterMovesDelay(*delay,
                                        LevelManager::Instance().CurrentLevelInfo()->Variant);
  ShowMovesDelay();
}

void PrelevelBoosterSetting::ShowHotStreakTier() {
  int tier = LevelEditorManager::Instance()->HotStreakTier;
  ShowNumber(_hotStreakInputField, tier);
  Say(_hotStreakOutputLabel, "HotStreak Tier " + ToText(tier));
}

void PrelevelBoosterSetting::OnInputHotStreakTier() {
  auto tier = Taken(_hotStreakInputField, HighestTier, _hotStreakOutputLabel,
                    {.noNumber = "Error: Please only input digits",
                     .negative = "Error: Cannot use negative value for tier",
                     .tooHigh = "Error: Tier count is too high"});
  if (!tier) return;
  LevelEditorManager::Instance()->HotStreakTier = *tier;
  ShowHotStreakTier();
}

void PrelevelBoosterSetting::OnPlay() {
  DialogManager::Instance()->OnClosePopup();
  TestPlay::Start();
}
