#include "Backend/Phone/LocalAdvertisements.h"

#include "Backend/Phone/PhoneAdvertisement.h"
#include "Engine/Core/Reset.h"
#include "Engine/Scene/World.h"
#include "Engine/Time/Timers.h"
#include "Scripts/Services/Hosted/HostedServices.h"

namespace {

constexpr double SecondsToStart = 0.1, SecondsToLoad = 0.4;
constexpr const char* NetworkName = "Brindlewick";
// The kit's own error codes.
constexpr int NoConnection = -1009, NoneToBeHad = 204, CannotBeShown = -4205;

LocalAdvertisements localAdvertisements;
const Reset resetLocalAdvertisements([] { localAdvertisements = {}; });

}  // namespace

AdvertisementKit& AdvertisementKit::Instance() { return localAdvertisements; }
LocalAdvertisements& LocalAdvertisements::Instance() { return localAdvertisements; }

void LocalAdvertisements::Initialize(const std::string&, const std::string&,
                                     std::function<void()> onInitialized) {
  Timers::AfterReal(SecondsToStart, std::move(onInitialized));
}

void LocalAdvertisements::Listen(const std::string& unitId, UnitListener listener) {
  _units[unitId] = {.listener = std::move(listener)};
}

void LocalAdvertisements::Load(const std::string& unitId) {
  Timers::AfterReal(SecondsToLoad, [this, unitId] { OnLoadEnded(unitId); });
}

void LocalAdvertisements::OnLoadEnded(const std::string& unitId) {
  auto unit = _units.find(unitId);
  if (unit == _units.end()) return;
  bool isConnected = HostedServices::Instance().HasConnection();
  unit->second.isLoaded = isConnected && !_isEmpty;
  UnitListener listener = unit->second.listener;
  if (unit->second.isLoaded)
    listener.onLoaded(NetworkName);
  else
    listener.onLoadFailed(isConnected ? NoneToBeHad : NoConnection);
}

bool LocalAdvertisements::IsReady(const std::string& unitId) const {
  auto unit = _units.find(unitId);
  return unit != _units.end() && unit->second.isLoaded;
}

void LocalAdvertisements::Expire() {
  for (auto& [unitId, unit] : _units) unit.isLoaded = false;
}

void LocalAdvertisements::BreakOff() {
  Ref<PhoneAdvertisement> running = World::FindAny<PhoneAdvertisement>();
  if (!running) return;
  running->Object()->Destroy();
  _units[_shown].listener.onDisplayFailed(CannotBeShown);
}

const AdvertisementKit::UnitListener* LocalAdvertisements::ListenerOf(
    const std::string& unitId) const {
  auto unit = _units.find(unitId);
  return unit == _units.end() ? nullptr : &unit->second.listener;
}

void LocalAdvertisements::Show(const std::string& unitId, const std::string&) {
  if (!IsReady(unitId)) return;
  _units[unitId].isLoaded = false;
  _shown = unitId;
  auto tell = [this, unitId](std::function<void()> UnitListener::* what) {
    return [=, this] {
      if (const UnitListener* listener = ListenerOf(unitId)) (listener->*what)();
    };
  };
  bool paysReward = static_cast<bool>(_units[unitId].listener.onRewardEarned);
  std::function<void()> reward = tell(&UnitListener::onRewardEarned);
  if (_rewardDelay > 0) reward = [this, reward] { Timers::AfterReal(_rewardDelay, reward); };
  bool isShown = !_isBroken &&
                 PhoneAdvertisement::Play({.paysReward = paysReward,
                                           .clicked = tell(&UnitListener::onClicked),
                                           .watched = paysReward ? reward : std::function<void()>(),
                                           .closed = tell(&UnitListener::onHidden)});
  if (isShown)
    tell (&UnitListener::onDisplayed)();
  else
    _units[unitId].listener.onDisplayFailed(CannotBeShown);
}
