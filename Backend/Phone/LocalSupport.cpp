#include "Backend/Phone/PhoneApps.h"
#include "Scripts/Services/Hosted/SupportKit.h"

namespace {

/// Player support in the form of two pages. Nobody reads messages, so it needs no player data.
class LocalSupport : public SupportKit {
 public:
  void Install(const std::string&, const std::string&, const ValueMap&) override {}
  void LogIn(const ValueMap&) override {}
  void LogOut() override {}
  void ShowFaq(const ValueMap&) override { PhoneApps::ShowPage("Help"); }
  void ShowConversation(const ValueMap&) override { PhoneApps::ShowPage("Contact"); }
};

}  // namespace

SupportKit& SupportKit::Instance() {
  static LocalSupport support;
  return support;
}
