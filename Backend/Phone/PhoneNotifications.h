#pragma once

#include <functional>
#include <string>

#include "Backend/Phone/PhoneMemory.h"
#include "Scripts/Services/Hosted/PhoneServices.h"

class PhonePermissions;

/// Keeps the game's notifications until they are due. No frame runs while the game is away, so due
/// ones are settled at the start and before each change, and shown with the next frame.
class PhoneNotifications : public NotificationService {
 public:
  using Opened = std::function<void(std::string json)>;

  PhoneNotifications(PhoneMemory& memory, const PhonePermissions& permissions)
      : _memory(memory), _permissions(permissions) {}

  /// Also shows what has arrived since the last run.
  void Start(Opened opened);

  bool AreEnabled() const override;
  void Set(const LocalNotification& notification) override;
  void Cancel(int id) override;

  const std::vector<PhoneMemory::Notification>& Pending() const { return _memory.pending; }

 private:
  void SettleDue();
  void ShowArrived();

  PhoneMemory& _memory;
  const PhonePermissions& _permissions;
  Opened _opened;
};
