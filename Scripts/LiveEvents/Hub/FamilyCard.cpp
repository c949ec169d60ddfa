#include "Scripts/LiveEvents/Hub/FamilyCard.h"

#include "Engine/Core/Format.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LiveEvents/Framework/EventFamily.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Kit/GenericProgressBarComponent.h"

std::shared_ptr<BaseEventCardData> CardOf(const EventFamily& family, const std::string& texts) {
  const auto& event = family.BaseCurrentEvent();
  return std::make_shared<BaseEventCardData>(
      BaseEventCardData{.EventType = *family.Traits().hubKind,
                        .Title = texts + "_Title",
                        .Description = texts + "_Description",
                        .ButtonText = "Btn_Continue",
                        .EndTimeUtc = event->EndTimeUtc,
                        .Icon = family.GetEventCardIcon(),
                        .EventConfig = event});
}

std::shared_ptr<BaseEventCardData> CardOfLook(const EventFamily& family, const std::string& texts) {
  auto card = CardOf(family, texts);
  if (int look = card->EventConfig->EventVariant; look != 0)
    for (std::string* text : {&card->Title, &card->Description}) *text += Format("_{0}", look);
  return card;
}

void AddBarToCard(const Ref<SceneObject>& place, const Asset<Sprite>& objective,
                  const Asset<Sprite>& reward, int done, int total) {
  UIManager::Instance()->AddComponent<GenericProgressBarComponent>(
      place,
      [=](Ref<GenericProgressBarComponent> bar) {
        if (bar) bar->Init(objective, reward, done, total);
      },
      {.templateKey = "CollectBar"});
}

BaseEventCardData::BottomComponentGeneratorAction WonLevelsOnCard(const std::string& icon, int won,
                                                                  int total) {
  return [=](const Ref<SceneObject>& place) {
    AddBarToCard(place, ContentSprite("LEVEL_WIN"), ContentSprite(icon), won, total);
  };
}
