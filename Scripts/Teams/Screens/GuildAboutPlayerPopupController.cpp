#include "Scripts/Teams/Screens/GuildAboutPlayerPopupController.h"

#include <algorithm>

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/Social/TeamAnalytics.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Kit/TeamMemberFace.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Kit/TimeLapsedText.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(GuildAboutPlayerPopupController)

namespace {

constexpr const char* TIME_FORMAT = "TimeFormat_HoursAndMinutes";
constexpr int PokeTexts = 5;
constexpr float FadeSeconds = 0.5f, MessageSeconds = 1.5f;

TeamManager& Teams() { return TeamManager::Instance(); }

std::string HoursAndMinutes(TimeSpan left) {
  std::string text = Localize(TIME_FORMAT);
  for (auto [token, number] : {std::pair(Constants::TIME_NUM_HOURS_TOKEN, left.HoursPart()),
                               std::pair(Constants::TIME_NUM_MINUTES_TOKEN, left.MinutesPart())}) {
    if (std::size_t at = text.find(token); at != std::string::npos)
      text.replace(at, std::string_view(token).size(), ToText(number));
  }
  return text;
}

}  // namespace

void GuildAboutPlayerPopupController::Init(const std::string& memberId,
                                           const TeamMemberProfile& profile, bool isPending) {
  _memberId = memberId;
  _profile = profile;
  if (memberId == AuthManager::Instance().UserId()) _profile.PlayerName = PlayerRecord().playerName;
  CloseWhenOffline();

  if (isPending)
    _face->Show(_profile);
  else
    _face->Show(_profile, memberId);
  const auto& team = Teams().TeamData();
  _role->SetText(team && !isPending ? team->GetMemberRoleString(memberId) : "");
  _level->SetText(ToText(profile.MaxLevelId));
  _helps->SetText(ToText(profile.LivesSentCount));
  _points->SetText(ToText(profile.EventScore));
  TimeLapsedText::Show(_lastSeen, profile.LastSeen);
  _bubble->SetActive(false);
  ShowActions(isPending);
  PopupController::Init();
}

// What the player may do with the member. The service and the back end check it again.

void GuildAboutPlayerPopupController::ShowActions(bool isPending) {
  const auto& team = Teams().TeamData();
  const std::string& player = AuthManager::Instance().UserId();
  bool isTeammate = !isPending && team && team->FindMember(_memberId) && _memberId != player;
  TeamRole own = isTeammate ? team->GetMemberRole(player) : TeamRole::Member;
  TeamRole theirs = isTeammate ? team->GetMemberRole(_memberId) : TeamRole::Member;
  bool leads = own == TeamRole::Leader;
  bool helpsToLead = leads || own == TeamRole::CoLeader;
  bool isPlain = theirs == TeamRole::New || theirs == TeamRole::Member;

  _makeLeaderButton->SetActive(leads && !isPlain);
  _demoteButton->SetActive(leads && !isPlain);
  _promoteButton->SetActive(helpsToLead && isPlain);
  _kickButton->SetActive(helpsToLead && isPlain);
  _buttons->SetActive(helpsToLead);
  _mayPoke = helpsToLead;
  ShowPoke();
}

void GuildAboutPlayerPopupController::AskAndDo(const std::string& question, const Deed& deed) {
  Ask(question, deed.title, [this, deed] {
    SetWaiting(true);
    deed.send(Bind([this, error = deed.error](bool isDone) {
      SetWaiting(false);
      if (isDone) return ClosePopup();
      GuildSystemMessageEvent::Show(error);
    }));
  });
}

void GuildAboutPlayerPopupController::OnMakePlayerLeaderPressed() {
  AskAndDo(Localize("Guild_Roles_MakeLeader_Copy"), {.title = "Guild_Roles_MakeLeader_Title",
                                                     .error = "Msg_MakeLeader_Player_Failed_Error",
                                                     .send = [id = _memberId](auto answer) {
                                                       Teams().MakePlayerLeader(
                                                           MakePlayerLeaderRequest(id), answer);
                                                     }});
}

void GuildAboutPlayerPopupController::OnPromotePlayerPressed() {
  AskAndDo(Localize("Guild_Roles_Promote_Copy"), {.title = "Guild_Roles_Promote_Title",
                                                  .error = "Msg_Promote_Player_Failed_Error",
                                                  .send = [id = _memberId](auto answer) {
                                                    Teams().PromotePlayer(PromotePlayerRequest(id),
                                                                          answer);
                                                  }});
}

void GuildAboutPlayerPopupController::OnDemotePlayerPressed() {
  AskAndDo(Localize("Guild_Roles_Demote_Copy"), {.title = "Guild_Roles_Demote_Title",
                                                 .error = "Msg_Demote_Player_Failed_Error",
                                                 .send = [id = _memberId](auto answer) {
                                                   Teams().DemotePlayer(DemotePlayerRequest(id),
                                                                        answer);
                                                 }});
}

/// The question names the points that the team loses.
void GuildAboutPlayerPopupController::OnKickPlayerPressed() {
  const auto& team = Teams().TeamData();
  const TeamMemberProfile* member = team ? team->FindMember(_memberId) : nullptr;
  std::string question =
      member && member->EventScore != 0
          ? Localize("Msg_Kick_Player_Confirmation_2",
                     PlayerUtils::NameInLists(member->PlayerName,
                                              member->PremiumBakingPassExpirationTimeMs),
                     member->EventScore)
          : Localize("Msg_Kick_Player_Confirmation");
  AskAndDo(question, {.title = "Guild_Roles_Kick_Title",
                      .error = "Msg_Kick_Player_Failed_Error",
                      .send = [id = _memberId](auto answer) {
                        Teams().KickPlayer(KickPlayerRequest(id), answer);
                      }});
}

// Poking. The member gets a message, and cannot be poked again for a while.

std::int64_t GuildAboutPlayerPopupController::PokeWaitMillis() const {
  return std::max<std::int64_t>(_profile.NextAvailablePokeTime - PlayerClockManager::CurrentEpoch(),
                                0);
}

void GuildAboutPlayerPopupController::ShowPoke() {
  bool waits = PokeWaitMillis() > 0;
  _pokeButton->SetActive(_mayPoke && !waits);
  _inactivePokeButton->SetActive(_mayPoke && waits);
  if (_mayPoke && waits) StartRoutine(&GuildAboutPlayerPopupController::CountDownToPoke);
}

Task<> GuildAboutPlayerPopupController::CountDownToPoke() {
  for (; PokeWaitMillis() > 0; co_await Seconds(1))
    _pokeCountdown->SetText(HoursAndMinutes({PokeWaitMillis()}));
  ShowPoke();
}

void GuildAboutPlayerPopupController::OnPokePlayerPressed() {
  if (TimeSpan wait{PokeWaitMillis()}; wait.milliseconds > 0) {
    int hours = static_cast<int>(wait.TotalHours());
    return FadeMessage(hours >= 1 ? Localize("Msg_Poke_Send_Again_Hours", hours)
                                  : Localize("Msg_Poke_Send_Again_Minutes", wait.MinutesPart()));
  }
  SetWaiting(true);
  PlayerTransactionManager::FindPlayerData(
      "id", _memberId, Bind([this](const TransactionResult& result) {
        const auto& team = Teams().TeamData();
        std::string language = team ? team->Language : "";
        if (result.Success)
          language = DataConverter::ToObject<PlayerCloudData>(result.DataObject)
                         .playerLanguage.value_or(language);
        Poke(language);
      }));
}

/// In the member's language.
std::string GuildAboutPlayerPopupController::PokeText(const std::string& language) const {
  std::string text =
      LanguageManager::GetLocalizedText("Guild_Poke_Notify" + ToText(Chance::Range(0, PokeTexts)),
                                        LanguageManager::GetLanguageForCode(language));
  const std::string& own = PlayerRecord().playerName;
  return text.find("{1}") == std::string::npos ? Format(text, own)
                                               : Format(text, _profile.PlayerName, own);
}

void GuildAboutPlayerPopupController::Poke(const std::string& language) {
  PokePlayerRequest request(_memberId);
  request.LocalizedMessage = PokeText(language);
  Teams().PokePlayer(request, Bind([this](bool isPoked) { OnPokeAnswered(isPoked); }));
}

void GuildAboutPlayerPopupController::OnPokeAnswered(bool isPoked) {
  SetWaiting(false);
  if (!isPoked) return GuildSystemMessageEvent::Show("Msg_Poke_Player_Failed_Error");
  _profile.NextAvailablePokeTime = PlayerClockManager::CurrentEpoch() + PLAYER_POKE_DELAY_MS;
  // The team's old record would allow another poke.
  if (const auto& team = Teams().TeamData(); team && team->FindMember(_memberId))
    team->Members[_memberId].NextAvailablePokeTime = _profile.NextAvailablePokeTime;
  ShowPoke();
  FadeMessage(Localize("Msg_Poke_Sent"));
  AnalyticsManager::RecordTeamNudgePlayer(_memberId, _profile);
}

void GuildAboutPlayerPopupController::FadeMessage(const std::string& text) {
  _message->SetText(text);
  _bubble->SetActive(true);
  _fade.Stop();
  _fade = Motions::Number(_bubble, 0, MessageSeconds, MessageSeconds,
                          [bubble = _bubble](float seconds) {
                            float share = std::min(seconds, MessageSeconds - seconds) / FadeSeconds;
                            bubble->Get<CanvasGroup>()->SetAlpha(std::clamp(share, 0.f, 1.f));
                          })
              .OnEnd([bubble = _bubble] { bubble->SetActive(false); });
}
