#pragma once

namespace BackendLimits {

constexpr int EventNameLength = 40;
constexpr int EventParametersCount = 25;  ///< with the common ones
constexpr int EventParameterNameLength = 40;
constexpr int EventParameterValueLength = 100;
constexpr int UserPropertyValueLength = 36;
constexpr int CommonParamsCount = 7;

}  // namespace BackendLimits
