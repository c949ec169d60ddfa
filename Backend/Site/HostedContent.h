#pragma once

/// Adds what the site's bundles contain, read from its sources, for checks of all content.
namespace HostedContent {

/// The rule that checks the table of the bundles.
constexpr const char* Rule = "Hosted bundles";

/// False if some sources are missing.
bool Add();

}  // namespace HostedContent
