#include <chrono>

#include "Backend/Domains/Mail.h"
#include "Backend/LocalBackend.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/FriendsPage/MultiFriendSelectorController.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Notices/NoticesController.h"
#include "Tools/look/Visit.h"

namespace {

void Crowd(Visit& visit, Arguments words) {
  LocalBackend& backend = LocalBackend::Instance();
  std::string user = AuthManager::Instance().UserId();
  int count = words[0].Whole();
  for (int i = 0; i < count; ++i) {
    backend.Cloud().Answer({"REGISTER_FRIEND_INSTALL", {{"REF_ID", user}}},
                           backend.Users().IssueToken(backend.Users().Create()));
    InGameMessage mail{.From = user, .Title = Format("Letter {0}", i), .SubTitle = "Hello!"};
    backend.Cloud().Do(user, [&](const Request& request) { Mail::Send(request, user, mail); });
  }
  SocialManager::Instance()->FetchFriends();
  MailManager::Instance().FetchMail();
  visit.Await([count]() -> std::string {
    bool areHere = std::ssize(MailManager::Instance().Mail) >= count &&
                   SocialManager::Instance()->GetTotalFriendsCount() > count;
    return areHere ? "" : "Not all have come";
  });
}

/// This machine's time for all frames until the popup is open.
void TimeOpening(Visit& visit, Arguments words) {
  using Clock = std::chrono::steady_clock;
  auto tab = words[0].As<TaskManagerPopupController::TaskType>();
  auto start = Clock::now();
  double longest = 0;
  auto frame = start;
  ShowPopup<TaskManagerPopupController>(tab);
  visit.Await([&] {
    auto now = Clock::now();
    longest = std::max(longest, std::chrono::duration<double, std::milli>(now - frame).count());
    frame = now;
    auto popup = UIManager::Instance()->GetActivePopup<TaskManagerPopupController>();
    return std::string(popup && popup->Get<Animator>()->IsIn("Idle") ? "" : "It does not open");
  });
  double all = std::chrono::duration<double, std::milli>(Clock::now() - start).count();
  Log::Message(Format("Opened in {0:0.0} ms, the longest frame took {1:0.0} ms", all, longest));
}

const Words inboxWords(
    "Pages of mail and friends",
    {{"crowd COUNT", "so many friends come, and as many mails", Crowd},
     {"time opening TAB", "tells how long this machine takes: Quest, Mail or Friend", TimeOpening},
     {"mail notice", "on the map",
      [](Visit&, Arguments) {
        World::FindAny<NoticesController>()->TryInitAndTransitionNotice(
            "NewMailNotice", NoticesController::EventType::Undefined, {});
      }},
     {"open selector", "of friends at the social network, to be sent lives", [](Visit&, Arguments) {
        UIManager::Instance()->OpenPopup<MultiFriendSelectorController>([](const auto& popup) {
          if (popup) popup->Initialize(FacebookAppRequestType::Send);
        });
      }}});

}  // namespace
