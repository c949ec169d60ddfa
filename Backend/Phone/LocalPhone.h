#pragma once

#include "Backend/Phone/PhoneActivities.h"
#include "Backend/Phone/PhoneMemory.h"
#include "Backend/Phone/PhoneNotifications.h"
#include "Backend/Phone/PhonePermissions.h"
#include "Backend/Phone/PhonePush.h"

/// Simulates the phone on which the game runs, as long as the engine lasts. The game sees it only
/// as `PhoneServices`; the program's start, tools and tests steer it here.
class LocalPhone : public PhoneServices {
 public:
  static LocalPhone& Instance();

  LocalPhone();
  ~LocalPhone() override = default;

  void Initialize(Listener listener) override;

  int ApiLevel() const override { return Answering(), 34; }
  std::string Package() const override { return "com.quorvanegames.brindlewick"; }
  bool CanAutoRotate() const override { return Answering()._canAutoRotate; }
  std::string AdvertisingId() const override;
  bool IsGranted(const std::string& permission) const override {
    return Answering()._permissions.IsGranted(permission);
  }
  PhoneActivities& Activities() override { return Answering(), _activities; }
  PhoneNotifications& Notifications() override { return Answering(), _notifications; }
  PhonePush& Push() override { return _push; }

  // Parts that the game does not see.
  PhonePermissions& Permissions() { return _permissions; }
  /// Its members are empty until the game listens.
  const Listener& Game() const { return _game; }

  /// While true, the system's calls throw.
  void SetFailing(bool isFailing) { _isFailing = isFailing; }

 private:
  const LocalPhone& Answering() const;
  void AskForPermissions(const AndroidIntent& intent);

  bool _canAutoRotate = true, _isFailing = false;
  Listener _game;
  PhoneMemory _memory = PhoneMemory::Load();
  PhonePermissions _permissions{_memory};
  PhoneNotifications _notifications{_memory, _permissions};
  PhoneActivities _activities;
  PhonePush _push;
};
