#include "Scripts/Data/Record/StoredDocument.h"

#include <memory>
#include <stdexcept>

#include <glib.h>

#include "Engine/Data/Json.h"

namespace {

std::string ToBase64(const std::string& bytes) {
  const auto* data = reinterpret_cast<const guchar*>(bytes.data());
  return std::unique_ptr<gchar, decltype(&g_free)>(g_base64_encode(data, bytes.size()), g_free)
      .get();
}

/// Skips invalid characters; `Read` then rejects the broken document.
std::string FromBase64(std::string_view text) {
  gsize size = 0;
  std::unique_ptr<guchar, decltype(&g_free)> bytes(
      g_base64_decode(std::string(text).c_str(), &size), g_free);
  return {reinterpret_cast<const char*>(bytes.get()), size};
}

}  // namespace

std::string StoredDocument::Write(const Value& map) { return ToBase64(WriteBinaryJson(map)); }

Value StoredDocument::Read(std::string_view text) {
  Value document = ParseBinaryJson(FromBase64(text));
  if (!document.IsMap()) throw std::invalid_argument("the bytes are no whole document");
  return document;
}
