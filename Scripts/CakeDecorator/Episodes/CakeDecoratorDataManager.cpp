#include "Scripts/CakeDecorator/Episodes/CakeDecoratorDataManager.h"

#include <utility>

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Root/GameManager.h"

bool CakeDecoratorDataManager::ParseDataIntoObject(const std::string& jsonData,
                                                   CakeDecoratorEpisodeConfig& outData) {
  const Value file = ParseJson(jsonData);
  if (file.IsMap()) ReadRecord(file, outData, "episode");
  return file.IsMap();
}

void CakeDecoratorDataManager::LoadEpisodes(std::function<void()> onEnd) {
  _onEnd = std::move(onEnd);
  LoadLatestData(true);
}

void CakeDecoratorDataManager::TryLoadEpisode(int episodeIndex) {
  if (!DataExists(episodeIndex)) return;
  GetDataById(episodeIndex, [](const Episode& data) {
    if (data) Events::Raise(CakeDecoratorEpisodeDataLoadedEvent{.Config = data});
  });
}

// One after another. A gap in the table or an unreadable file ends this without
// `CakeDecoratorEpisodeDataLoadingFinishedEvent`: a player in that episode has not finished all.

void CakeDecoratorDataManager::CheckEpisodeAvailability(int episodeId) {
  if (!DataExists(episodeId)) return EndWalk();
  GetDataById(episodeId, [self = Ref(this), load = LoadNumber()](const Episode& data) {
    if (!self || self->LoadNumber() != load) return;
    if (data)
      self->CheckEpisodeVersion(data);
    else
      self->EndWalk();
  });
}

void CakeDecoratorDataManager::CheckEpisodeVersion(const Episode& data) {
  if (data->Enabled && GameManager::Instance()->ClientBuildNumber() >= data->MinClientVersion)
    return CheckEpisodeCompletion(data);
  Events::Raise(CakeDecoratorEpisodeDataLoadingFinishedEvent());
  EndWalk();
}

void CakeDecoratorDataManager::CheckEpisodeCompletion(const Episode& data) {
  Events::Raise(CakeDecoratorEpisodeDataLoadedEvent{.Config = data});
  if (data->DataId + 1 != GetDataCount()) return CheckEpisodeAvailability(data->DataId + 1);
  Events::Raise(CakeDecoratorEpisodeDataLoadingFinishedEvent());
  EndWalk();
}

void CakeDecoratorDataManager::EndWalk() {
  if (auto onEnd = std::exchange(_onEnd, nullptr)) onEnd();
}
