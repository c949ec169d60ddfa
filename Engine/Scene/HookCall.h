#pragma once

#include <string>

#include "Engine/Core/Log.h"
#include "Engine/Scene/Component.h"
#include "Engine/Tasks/Scheduler.h"

/// One call of a component's hook: a step of its own, whose errors are logged by class and hook.
template <class F>
void CallHook(Component& component, const char* hook, F&& call) {
  StepScope step;
  try {
    call();
  } catch (...) {
    Log::CurrentException(ReadableName(typeid(component).name()) + "." + hook);
  }
}
