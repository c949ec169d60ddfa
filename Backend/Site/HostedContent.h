#pragma once

/// What the site's bundles bring, from where it is written: for who checks all content at once.
namespace HostedContent {

/// Judges the table of the bundles.
constexpr const char* Rule = "Hosted bundles";

/// False if some of it cannot be found.
bool Add();

}  // namespace HostedContent
