#include "Engine/Network/FileWeb.h"

#include <glib.h>

#include "Engine/Storage/PlainPath.h"

namespace {

std::string TakeText(char* text) {
  std::string taken = text ? text : "";
  g_free(text);
  return taken;
}

}  // namespace

bool FileRequest::IsBelowFileRoot() const {
  if (!fileRoot.starts_with("file:") || !url.starts_with(fileRoot + "/")) return false;
  std::string_view rest = std::string_view(url).substr(fileRoot.size() + 1);
  return Files::IsPlainPath(rest) && rest.find('%') == rest.npos;  // "%2e%2e" leads out too
}

std::string FileAddressOf(const std::string& path) {
  return TakeText(g_filename_to_uri(path.c_str(), nullptr, nullptr));
}

std::string PathOfFileAddress(const std::string& address) {
  return TakeText(g_filename_from_uri(address.c_str(), nullptr, nullptr));
}
