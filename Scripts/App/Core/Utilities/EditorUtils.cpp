#include "Scripts/App/Core/Utilities/EditorUtils.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"

void EditorUtils::FinishBuild(BuildErrorType errorType) {
  if (errorType != BuildErrorType::NoError)
    DebugLog::LogError(Format("Build failed for reason: {0}", errorType));
}
