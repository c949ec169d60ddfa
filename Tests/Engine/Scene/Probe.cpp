/*
 * Registers Probe so that templates can name it, and clears its static fields on a reset, as
 * `then` may refer to a finished test's locals.
 */
#include "Tests/Engine/Scene/Probe.h"

#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"

REGISTER(Probe)

static const Reset resetProbe([] {
  Probe::heard.clear();
  Probe::then = nullptr;
});
