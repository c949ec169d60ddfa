#include "Backend/Phone/PhoneApps.h"

#include <map>

#include <glib.h>

#include "Backend/Phone/PhoneSheet.h"
#include "Engine/App/Clipboard.h"
#include "Engine/Text/Markup.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Services/Android/AndroidIntent.h"

namespace {

const std::map<std::string, std::string> PagesByPath{
    {"/terms", "Terms"},      {"/privacy", "Privacy"},     {"/survey", "Survey"},
    {"/recipe", "Recipe"},    {"/colouring", "Colouring"}, {"/wrenfold", "Wrenfold"},
    {"/brindlewick", "Porch"}};

/// The parts of an address, decoded; all empty if the text is not an address.
struct Address {
  explicit Address(const std::string& url) {
    GUri* uri = g_uri_parse(url.c_str(), G_URI_FLAGS_ENCODED_QUERY, nullptr);
    if (!uri) return;
    auto text = [](const char* part) { return part ? part : ""; };
    scheme = text(g_uri_get_scheme(uri));
    host = text(g_uri_get_host(uri));
    path = text(g_uri_get_path(uri));
    if (GHashTable* query =
            g_uri_parse_params(text(g_uri_get_query(uri)), -1, "&", G_URI_PARAMS_NONE, nullptr)) {
      subject = text(static_cast<const char*>(g_hash_table_lookup(query, "subject")));
      body = text(static_cast<const char*>(g_hash_table_lookup(query, "body")));
      g_hash_table_unref(query);
    }
    g_uri_unref(uri);
  }

  std::string scheme, host, path, subject, body;
};

void ShowDraft(const std::string& title, const std::string& to, const std::string& subject,
               const std::string& body) {
  std::string text;
  if (!to.empty()) text += Localize("Phone_Draft_To", Literally(to));
  if (!subject.empty()) text += Localize("Phone_Draft_Subject", Literally(subject));
  text += Localize("Phone_Draft_Body", Literally(body));
  PhoneSheet::Open({.title = title, .text = text, .choices = {{"Close"}, {"Copy", [body] {
                                                                            Clipboard::Set(body);
                                                                          }}}});
}

}  // namespace

bool PhoneApps::Open(const std::string& url) {
  const Address address(url);
  if (address.scheme == "mailto" || address.scheme == "sms") {
    ShowDraft(Localize("Phone_Draft_" + address.scheme), address.path, address.subject,
              address.body);
  } else if (address.scheme == "market") {
    ShowPage("Store");
  } else if (address.host.ends_with(".example")) {
    auto page = PagesByPath.find(address.path);
    ShowPage(page == PagesByPath.end() ? "Missing" : page->second);
  } else {
    return false;
  }
  return true;
}

void PhoneApps::Share(const AndroidIntent& intent) {
  const Value extras = intent.extras;
  ShowDraft(intent.chooserTitle.empty() ? Localize("Phone_Share") : Literally(intent.chooserTitle),
            "", extras[AndroidIntent::ExtraSubject].ToText(),
            extras[AndroidIntent::ExtraText].ToText());
}

void PhoneApps::ShowPage(const std::string& name) {
  PhoneSheet::Open({.title = Localize("Page_" + name + "_Title"),
                    .text = Localize("Page_" + name),
                    .choices = {{"Close"}}});
}
