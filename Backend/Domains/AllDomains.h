#pragma once

#include <vector>

#include "Backend/Server/Domain.h"

/// In the order in which their tables are made and their hooks run.
std::vector<Domain> AllDomains();
