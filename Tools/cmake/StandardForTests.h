#pragma once

#define GTEST_HAS_PTHREAD 1  // as the library tells the files that use it

#include <gmock/gmock.h>

#include "../../Tests/Readable.h"  // a test that did not know of it would print bytes
#include "Standard.h"
