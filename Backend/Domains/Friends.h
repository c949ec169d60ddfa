#pragma once

#include "Backend/Server/Domain.h"

/// Who has come to the game through whose invitation.
namespace Friends {

Domain Describe();

}  // namespace Friends
