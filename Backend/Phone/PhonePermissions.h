#pragma once

#include <functional>
#include <string>
#include <vector>

struct PhoneMemory;

/// The game's permissions: the phone's question, and the game's page in the phone's settings.
/// Nothing is allowed at first, and after two refusals only that page can allow it.
class PhonePermissions {
 public:
  using Names = std::vector<std::string>;
  using Reply = std::function<void(std::string json)>;

  explicit PhonePermissions(PhoneMemory& memory) : _memory(memory) {}

  bool IsGranted(const std::string& permission) const;
  void SetGranted(const Names& permissions, bool isGranted);

  /// Returns before it calls `reply`.
  void Ask(const Names& permissions, const Reply& reply);
  void OpenSettingsPage();

 private:
  bool MayAskFor(const std::string& permission) const;
  void Refuse(const Names& permissions);
  std::string ResultOf(const Names& permissions) const;

  PhoneMemory& _memory;
};
