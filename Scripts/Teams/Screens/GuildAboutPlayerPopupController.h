#pragma once

#include <cstdint>
#include <string>

#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Kit/TeamPopup.h"
#include "Scripts/Teams/Records/TeamInfo.h"
#include "Scripts/Teams/Service/TeamAnswer.h"

class TeamMemberFace;

/// A team member, and what the player's role allows to do with them.
class GuildAboutPlayerPopupController : public TeamPopup {
  FIELDS(TeamPopup, _face, _role, _level, _helps, _points, _lastSeen, _makeLeaderButton,
         _promoteButton, _pokeButton, _inactivePokeButton, _demoteButton, _kickButton, _buttons,
         _pokeCountdown, _bubble, _message)
  METHODS(OnMakePlayerLeaderPressed, OnPromotePlayerPressed, OnDemotePlayerPressed,
          OnKickPlayerPressed, OnPokePlayerPressed)

 public:
  static constexpr std::int64_t PLAYER_POKE_DELAY_MS = 8 * 3'600'000;

  /// `isPending`: the user only asks to join.
  void Init(const std::string& memberId, const TeamMemberProfile& profile, bool isPending);
  void OnMakePlayerLeaderPressed();
  void OnPromotePlayerPressed();
  void OnDemotePlayerPressed();
  void OnKickPlayerPressed();
  void OnPokePlayerPressed();

 private:
  /// An action on the member, after a question.
  struct Deed {
    const char *title, *error;  ///< keys of the texts
    std::function<void(Completion<TeamAnswer>)> send;
  };
  void AskAndDo(const std::string& question, const Deed& deed);

  void ShowActions(bool isPending);
  void ShowPoke();
  Task<> CountDownToPoke();
  std::int64_t PokeWaitMillis() const;
  void Poke(const std::string& language);
  std::string PokeText(const std::string& language) const;
  void OnPokeAnswered(bool isPoked);
  void FadeMessage(const std::string& text);

  Ref<TeamMemberFace> _face;
  Ref<Text> _role, _level, _helps, _points, _lastSeen;
  Ref<SceneObject> _makeLeaderButton, _promoteButton, _pokeButton, _inactivePokeButton,
      _demoteButton, _kickButton;
  Ref<SceneObject> _buttons;  // holds the buttons
  Ref<Text> _pokeCountdown, _message;
  Ref<SceneObject> _bubble;  // holds the message
  Motion _fade;

  std::string _memberId;
  TeamMemberProfile _profile;
  bool _mayPoke = false;
};
