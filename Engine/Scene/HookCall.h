#pragma once

#include <string>

#include "Engine/Core/Log.h"
#include "Engine/Scene/Component.h"
#include "Engine/Tasks/Scheduler.h"

/// Calls a component's hook as a step of its own. Errors are logged with class and hook.
template <class F>
void CallHook(Component& component, const char* hook, F&& call) {
  StepScope step;
  try {
    call();
  } catch (...) {
    Log::CurrentException(ReadableName(typeid(component).name()) + "." + hook);
  }
}
