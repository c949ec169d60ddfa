#pragma once

#include <string>
#include <string_view>

#include "Engine/Data/Value.h"

/// The form in which records lie on the device: binary JSON as one line of Base64.
namespace StoredDocument {

std::string Write(const Value& map);
/// Throws for a text that is no such document.
Value Read(std::string_view text);

}  // namespace StoredDocument
