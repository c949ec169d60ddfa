#pragma once

#define GTEST_HAS_PTHREAD 1  // as the library tells the files that use it

#include <gmock/gmock.h>

#include "Standard.h"
