#include "Backend/Phone/PhonePermissions.h"

#include <algorithm>

#include "Backend/Phone/PhoneMemory.h"
#include "Backend/Phone/PhoneSheet.h"
#include "Engine/Data/Json.h"
#include "Engine/Tasks/MainThread.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Services/Android/AndroidPermissions.h"

namespace {

constexpr int FinalRefusal = 2;

/// Permissions that the player knows as one.
struct PermissionGroup {
  std::string name;
  PhonePermissions::Names permissions;
};

const PermissionGroup PermissionGroups[] = {
    {"Notifications", {AndroidPermissions::PostNotifications}},
    {"Media",
     {AndroidPermissions::ReadMediaImages, AndroidPermissions::ReadMediaVideo,
      AndroidPermissions::WriteExternalStorage}},
};

const PermissionGroup* GroupOfPermission(const std::string& permission) {
  for (const PermissionGroup& group : PermissionGroups) {
    if (std::ranges::count(group.permissions, permission) > 0) return &group;
  }
  return nullptr;
}

}  // namespace

bool PhonePermissions::IsGranted(const std::string& permission) const {
  auto known = _memory.permissions.find(permission);
  return known != _memory.permissions.end() && known->second.isGranted;
}

void PhonePermissions::SetGranted(const Names& permissions, bool isGranted) {
  for (const std::string& permission : permissions)
    _memory.permissions[permission] = {.isGranted = isGranted};
  _memory.Save();
}

bool PhonePermissions::MayAskFor(const std::string& permission) const {
  if (!GroupOfPermission(permission) || IsGranted(permission)) return false;
  auto known = _memory.permissions.find(permission);
  return known == _memory.permissions.end() || known->second.refusals < FinalRefusal;
}

void PhonePermissions::Refuse(const Names& permissions) {
  for (const std::string& permission : permissions) ++_memory.permissions[permission].refusals;
  _memory.Save();
}

std::string PhonePermissions::ResultOf(const Names& permissions) const {
  Value::List results;
  for (const std::string& permission : permissions) {
    results.push_back(ValueMap{{"permission", permission},
                               {"shouldShowRequestPermissionRationale", MayAskFor(permission)},
                               {"result", IsGranted(permission) ? 0 : -1}});
  }
  return WriteJson(ValueMap{{"result", std::move(results)}});
}

void PhonePermissions::Ask(const Names& permissions, const Reply& reply) {
  auto tell = [this, permissions, reply] { reply(ResultOf(permissions)); };
  Names open;
  std::ranges::copy_if(permissions, std::back_inserter(open),
                       [this](const std::string& permission) { return MayAskFor(permission); });
  if (open.empty()) {
    return MainThread::Post([tell] {
      tell();
      PhoneSheet::ReturnToGame();
    });
  }
  auto refuse = [this, open, tell] {
    Refuse(open);
    tell();
  };
  auto allow = [this, open, tell] {
    SetGranted(open, true);
    tell();
  };
  const std::string& group = GroupOfPermission(open.front())->name;
  PhoneSheet::Open({.title = Localize("Phone_Ask_" + group),
                    .text = Localize("Phone_Why_" + group),
                    .choices = {{"Refuse", refuse}, {"Allow", allow}},
                    .dismissed = tell});
}

void PhonePermissions::OpenSettingsPage() {
  PhoneSheet::Content page{.title = Localize("Phone_Settings"),
                           .text = Localize("Phone_Settings_Text"),
                           .choices = {{"Done"}}};
  for (const PermissionGroup& group : PermissionGroups) {
    bool isOn = std::ranges::any_of(
        group.permissions, [this](const std::string& permission) { return IsGranted(permission); });
    page.switches.push_back(
        {group.name, isOn, [this, &group](bool isOn) { SetGranted(group.permissions, isOn); }});
  }
  PhoneSheet::Open(std::move(page));
}
