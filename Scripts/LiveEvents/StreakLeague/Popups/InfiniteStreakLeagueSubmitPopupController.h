#pragma once

#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeaguePopupController.h"

class CardboardBoxComponentController;
class InfiniteStreakLeagueSubmitModule;
class TweenPath;

/// After a won level: what handing in the beans would do to the player's place, and the choice to
/// do so, as long as the league runs. Then the beans go into a box, the box to his row, and that
/// flies up.
class InfiniteStreakLeagueSubmitPopupController : public InfiniteStreakLeaguePopupController {
  FIELDS(InfiniteStreakLeaguePopupController, _submitModule, _cardboardBox, _cardboardBoxAnimator,
         _cardboardBoxComponentController, _boxPath_P, _boxPath_LS, _target_P, _target_LS, _noList)

 public:
  /// The callback comes when the popup has gone, in whatever way.
  void Init(std::function<void()> onClose);

 protected:
  void GenerateNewEntry(const Entry& entry, const Ref<SceneObject>& zone,
                        const std::string& collectionPiece, bool enableRewardIcon) override;
  void OnLeagueLeaderboardUpdated() override;
  void OnDestroyed() override;

 private:
  using LocalRow = InfiniteStreakLocalRankComponentController;

  Task<> CloseWithLeague();
  void OnContinue();
  void OnSubmit();
  void PackBeans();
  void SendBox();
  Task<> MoveUp();

  Ref<InfiniteStreakLeagueSubmitModule> _submitModule;
  Ref<SceneObject> _cardboardBox;
  Ref<Animator> _cardboardBoxAnimator;
  Ref<CardboardBoxComponentController> _cardboardBoxComponentController;
  Ref<TweenPath> _boxPath_P, _boxPath_LS;  // upright and on its side
  Ref<SceneObject> _target_P, _target_LS;  // their ends
  Ref<SceneObject> _noList;                // is shown when no leaderboard is known

  Ref<LocalRow> _ownRow, _potentialRow;
  bool _isHandedIn = false;
  std::function<void()> _onClose;
};
