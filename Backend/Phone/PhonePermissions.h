#pragma once

#include <functional>
#include <string>
#include <vector>

struct PhoneMemory;

/// What the player lets the game do: the question for it, and the game's page in the phone's
/// settings. Nothing is allowed at first, and the second refusal is final but for that page.
class PhonePermissions {
 public:
  using Names = std::vector<std::string>;
  using Reply = std::function<void(std::string json)>;

  explicit PhonePermissions(PhoneMemory& memory) : _memory(memory) {}

  bool IsGranted(const std::string& permission) const;
  void SetGranted(const Names& permissions, bool isGranted);

  /// Never replies within the call.
  void Ask(const Names& permissions, const Reply& reply);
  void OpenSettingsPage();

 private:
  bool MayAskFor(const std::string& permission) const;
  void Refuse(const Names& permissions);
  std::string ResultOf(const Names& permissions) const;

  PhoneMemory& _memory;
};
