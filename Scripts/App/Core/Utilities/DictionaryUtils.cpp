#include "Scripts/App/Core/Utilities/DictionaryUtils.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"

void DictionaryUtils::ReportWrongKind(std::string_view key) {
  DebugLog::LogError(Format("The value of {0} is of another kind than asked for", key));
}
