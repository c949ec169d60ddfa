#pragma once

#include "Backend/Server/Domain.h"

/// Players form teams, in which they chat and give each other lives.
namespace Teams {

Domain Describe();

}  // namespace Teams
