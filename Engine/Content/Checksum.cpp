#include "Engine/Content/Checksum.h"

#include <glib.h>

std::string ChecksumOf(std::string_view bytes) {
  char* text = g_compute_checksum_for_data(
      G_CHECKSUM_SHA256, reinterpret_cast<const guchar*>(bytes.data()), bytes.size());
  std::string checksum = text;
  g_free(text);
  return checksum;
}
