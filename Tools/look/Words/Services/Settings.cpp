#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Bitmap.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Notifications/NotificationHelpers.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Notices/NoticesController.h"
#include "Scripts/UI/Notices/TimerNotice.h"
#include "Scripts/UI/Profile/EditProfilePopupController.h"
#include "Scripts/UI/Settings/DebugNotifPopupController.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

/// Counts down like the notice of a live event, and goes when it is tapped.
class MadeUpNotice : public TimerNotice {
  FIELDS(TimerNotice, _icon, _timeLeft)

 public:
  void Init(SidePreference side, const char* icon, TimeSpan length) {
    _side = side;
    _icon->SetSprite(Asset<Sprite>(icon));
    SetEndTime(PlayerClockManager::CurrentEpoch() + length.milliseconds);
  }

 protected:
  void SetTimerText(const std::string& text) override { _timeLeft->SetText(text); }
  TimeSpan GetTimeRemaining() const override {
    return PlayerClockManager::TimeLeftUntil(*EndTime());
  }
  bool IsNoticeValid() const override { return GetTimeRemaining().milliseconds > 0; }

 private:
  Ref<Image> _icon;
  Ref<Text> _timeLeft;
};
REGISTER(MadeUpNotice)

namespace {

/// The first notice ends in five seconds, each further one much later.
void ShowNotices(Visit&, Arguments words) {
  ContentFiles::Add("made-up notices", {{"Templates/MadeUpNotice.json", R"({
    "extends": "MapTimerNotice", "on": { "click": "Notice.OnCancel" },
    "MadeUpNotice": { "icon": "Icon", "timeLeft": "Timer/Left" },
    "children": { "Body": { "children": { "Tally": { "extends": "NoticeTally" } } } } })"}});
  constexpr const char* Icons[] = {"heart", "star", "rocket", "bomb", "wheel", "coin", "icon_cup"};
  auto side = words[0].As<Notice::SidePreference>();
  std::int64_t length = 5000;
  for (int i = 0; i < words[1].Whole(); ++i, length *= 5) {
    auto init = [=](Notice& notice) {
      notice.Object()->SetName(Format("{0}Notice{1}", side, i + 1));
      static_cast<MadeUpNotice&>(notice).Init(side, Icons[i % std::ssize(Icons)], {length});
    };
    World::FindAny<NoticesController>()->TryInitAndTransitionNotice(
        "MadeUpNotice", NoticesController::EventType::Undefined,
        {.customInit = init, .customKey = Format("{0}{1}", side, i)});
  }
}

void GiveSocialProfile(Visit&, Arguments words) {
  constexpr int Side = 64;
  auto photograph = std::make_shared<Bitmap>(Side, Side);
  for (int y = 0; y < Side; ++y) {
    const std::array<std::uint8_t, 4> dusk{static_cast<std::uint8_t>(4 * y), 140, 200, 255};
    for (int x = 0; x < Side; ++x) std::ranges::copy(dusk, photograph->At(x, y));
  }
  SocialManager& social = *SocialManager::Instance();
  social.FacebookData = FacebookData{.First_Name = words[0].text};
  const PlayerData& record = PlayerRecord();
  social.FriendIcons[record.FacebookId.value_or("")] = MakeSprite(*photograph);
}

void OpenNotifications(Visit& visit, Arguments) {
  NotificationHelpers::ReScheduleAllEvents();
  Open<DebugNotifPopupController>(visit)->Init();
}

const Words settingsWords(
    "Notices, profile and settings",
    {
        {"notices SIDE COUNT", "made-up ones, named LeftNotice1 and so on", ShowNotices},
        {"social-profile NAME", "what the network tells of the player", GiveSocialProfile},
        {"open new-picture ID", "the profile, showing it off",
         [](Visit& v, Arguments a) {
           Open<EditProfilePopupController>(v)->InitAndFocusOnPic(a[0].text);
         }},
        {"open notifications", "the developers' list, of a batch made now", OpenNotifications},
    });

}  // namespace
