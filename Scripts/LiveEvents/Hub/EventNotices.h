#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Scripts/UI/Notices/NoticesController.h"

/// Which notices stand for which family of live events.
namespace EventNotices {

/// One for each variant of the family, in their order; none for a family without a notice.
std::vector<std::string> ClassesOf(EventManagerEvent family);
/// Among variants the class decides, and one that is none of them is logged.
std::optional<NoticesController::EventType> KindOf(EventManagerEvent family,
                                                   const std::string& noticeClass);

}  // namespace EventNotices
