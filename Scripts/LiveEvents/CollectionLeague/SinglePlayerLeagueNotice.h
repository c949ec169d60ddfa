#pragma once

#include <vector>

#include "Scripts/LiveEvents/Hub/FamilyNotice.h"

class Image;
class SinglePlayerLeagueEventManager;
class TallyingEventCollection;
class Text;
struct SinglePlayerLeagueEventUpdate;
struct SinglePlayerLeagueLeaderboardUpdate;
struct SinglePlayerLeagueQualificationEvent;
struct Sprite;
struct TallyCollection;

/// The notice of the Bake-Off: an invitation until the player has qualified, then their rank.
/// Counts up what they collected in the last level.
class SinglePlayerLeagueNotice : public FamilyNotice {
  FIELDS(FamilyNotice, _preQualification, _postQualification, _score, _starImage, _starSprites,
         _tallyEventCollection)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed();

 protected:
  void OnActivated() override;
  Ref<EventFamily> Family() const override;

 private:
  static Ref<SinglePlayerLeagueEventManager> League();
  void ShowQualified(bool isQualified);
  void ShowRank();
  void OnEventUpdate(const SinglePlayerLeagueEventUpdate& event);
  void OnQualified(const SinglePlayerLeagueQualificationEvent& event);
  void OnLeaderboard(const SinglePlayerLeagueLeaderboardUpdate& event);
  void OnTally(const ::TallyCollection& event);

  Ref<Text> _score;
  Ref<SceneObject> _preQualification, _postQualification;
  Ref<Image> _starImage;
  std::vector<Asset<Sprite>> _starSprites;  // of the first ranks
  Ref<TallyingEventCollection> _tallyEventCollection;
};
