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
/// Of all that is due by then the first, which is forgotten with this.
std::optional<Deed> TakeDue(const Request& request, const std::string& teamId, std::int64_t time);
/// Whoever plans to do this later than then does it then, in all teams.
void Hasten(const Request& request, const char* function, std::int64_t time);
/// Somebody will do this before then.
bool IsPlanned(const Request& request, const std::string& teamId, const char* function,
               std::int64_t time = std::numeric_limits<std::int64_t>::max());
/// When those who are still in the team will do this.
std::vector<std::int64_t> TimesOf(const Request& request, const std::string& teamId,
                                  const char* function);
void ForgetBefore(const Request& request, const std::string& teamId, std::int64_t time);

}  // namespace TeamDeeds
