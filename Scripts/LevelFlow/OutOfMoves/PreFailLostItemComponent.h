#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailManager.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// One entry of the lost-items bubble: an event's sign, a ticket with what is at stake, and whether
/// that is lost or just not won.
class PreFailLostItemComponent : public ComponentController {
 public:
  /// Pictures of pieces, each with its count.
  struct GuildItem {
    Ref<SceneObject> ticket;
    std::vector<Ref<Image>> image_Objectives;
    std::vector<Ref<Text>> text_itemLostCount;
    RECORD(ticket, image_Objectives, text_itemLostCount)
  };

 private:
  FIELDS(ComponentController, _image_Event, _image_X, _verdict, _sprites_Event, _sprites_HotCake,
         _sprites_Bonanza, _guildItems, _firstAttempt, _firstTryTreasures, _infiniteStreakLeague,
         _bakingPass, _hotstreak, _hotstreak5Levels, hotStreakLayoutHolders)

 public:
  void Init(const PreFailManager::LostItem& lostItem);

 private:
  void ShowVerdict(PreFailManager::ObjectiveType type);
  void ShowPieces(const PreFailManager::LostItem& lostItem);
  void ShowStreak(int tier);
  void ShowThreeStages();
  Task<> ShowFiveStages();

  Ref<Image> _image_Event;
  Ref<SceneObject> _image_X;  // shown over a lost item
  Ref<Text> _verdict;
  std::map<PreFailManager::ObjectiveType, Asset<Sprite>> _sprites_Event;
  std::vector<Asset<Sprite>> _sprites_HotCake, _sprites_Bonanza;  // by the streak's tier
  std::vector<GuildItem> _guildItems;                             // for one, two and three kinds
  // Tickets with one text each.
  Ref<SceneObject> _firstAttempt, _firstTryTreasures, _infiniteStreakLeague, _bakingPass;
  Ref<SceneObject> _hotstreak, _hotstreak5Levels;  // each with a ticket for every tier
  std::vector<Ref<SceneObject>> hotStreakLayoutHolders;
};
