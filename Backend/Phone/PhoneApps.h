#pragma once

#include <string>

struct AndroidIntent;

/// The phone's other apps, each shown as a sheet. Nothing is sent: what the player shares goes to
/// the clipboard.
namespace PhoneApps {

/// Opens mails, text messages, the store and the makers' own pages. False for any other address.
bool Open(const std::string& url);
void Share(const AndroidIntent& intent);
/// Shows the texts "Page_NAME_Title" and "Page_NAME".
void ShowPage(const std::string& name);

}  // namespace PhoneApps
