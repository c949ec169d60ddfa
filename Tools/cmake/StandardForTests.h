#pragma once

#define GTEST_HAS_PTHREAD 1  // as GTest defines it for the files that use it

#include <gmock/gmock.h>

#include "../../Tests/Readable.h"  // without this, a failed test prints our values as bytes
#include "Standard.h"
