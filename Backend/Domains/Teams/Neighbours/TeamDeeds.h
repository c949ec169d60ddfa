#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <vector>

#include "Backend/Server/Domain.h"

/// What neighbours are going to do in teams.
namespace TeamDeeds {

struct Deed {
  std::int64_t time = 0;
  std::string userId;
  FunctionCall call;
};

void Plan(const Request& request, const std::string& teamId, const Deed& deed);
/// Removes and returns the first deed that is due by `time`.
std::optional<Deed> TakeDue(const Request& request, const std::string& teamId, std::int64_t time);
/// In all teams, moves calls of this function that are planned for later to `time`.
void Hasten(const Request& request, const char* function, std::int64_t time);
/// Whether a call of this function is planned before `time`.
bool IsPlanned(const Request& request, const std::string& teamId, const char* function,
               std::int64_t time = std::numeric_limits<std::int64_t>::max());
/// When those who are still in the team will call this function.
std::vector<std::int64_t> TimesOf(const Request& request, const std::string& teamId,
                                  const char* function);
/// Drops what neighbours were about to write.
void DropMessages(const Request& request, const std::string& teamId);
void ForgetBefore(const Request& request, const std::string& teamId, std::int64_t time);

}  // namespace TeamDeeds
