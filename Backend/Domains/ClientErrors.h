#pragma once

#include "Backend/Server/Domain.h"

/// The latest errors that games have reported.
namespace ClientErrors {

Domain Describe();

}  // namespace ClientErrors
