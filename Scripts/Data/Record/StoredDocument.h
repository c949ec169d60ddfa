#pragma once

#include <string>
#include <string_view>

#include "Engine/Data/Value.h"

/// The format of records on the device: binary JSON as one line of Base64.
namespace StoredDocument {

std::string Write(const Value& map);
/// Throws if the text is no such document.
Value Read(std::string_view text);

}  // namespace StoredDocument
