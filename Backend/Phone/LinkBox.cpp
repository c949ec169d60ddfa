#include "Backend/Phone/LinkBox.h"

#include "Backend/Phone/LocalPhone.h"
#include "Backend/Phone/PhoneAdvertisement.h"
#include "Backend/Phone/PhoneSheet.h"
#include "Backend/SignIn/Accounts.h"
#include "Engine/Core/Format.h"
#include "Engine/Scene/World.h"
#include "Engine/Storage/Files.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Timers.h"

namespace {

constexpr const char* LinksFolder = "Links";
constexpr const char* LinkEnding = ".link";  // unlike a file that is still being written
constexpr double SecondsBetweenLooks = 0.5;

/// Closes a sheet without an outcome: the game takes its question for lost.
void BringGameToFront() {
  Ref<PhoneSheet> sheet = World::FindAny<PhoneSheet>();
  if (!sheet) return;
  sheet->Object()->Destroy();
  PhoneSheet::ReturnToGame();
}

void DeliverLinks() {
  const PhoneServices::Listener& game = LocalPhone::Instance().Game();
  // What a link opens below an advertisement would close with it.
  if (!game.onDeepLink || PhoneAdvertisement::IsPlaying()) return;
  for (const std::string& name : Files::List(LinksFolder)) {
    if (!name.ends_with(LinkEnding)) continue;
    std::string file = std::string(LinksFolder) + "/" + name;
    std::optional<std::string> link = Files::Read(file);
    if (!Files::Remove(file) || !link) continue;
    BringGameToFront();
    game.onNewIntent();
    game.onDeepLink(*link);
  }
}

}  // namespace

bool LinkBox::Leave(const std::string& link) {
  // The names keep the order in which the links were followed.
  return Files::Write(Format("{0}/{1}-{2}{3}", LinksFolder, Clock::Utc(), RandomId(8), LinkEnding),
                      link);
}

/// Looks every frame until the game listens. The link that started the game must arrive at once,
/// because its sender is reported with the installation.
void LinkBox::Watch() {
  bool isListening = static_cast<bool>(LocalPhone::Instance().Game().onDeepLink);
  Timers::AfterReal(isListening ? SecondsBetweenLooks : 0, [] {
    Watch();
    DeliverLinks();
  });
}
