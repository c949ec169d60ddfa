#pragma once

/// What the site's bundles bring, from where it is written: for who checks all content at once.
namespace HostedContent {

void Add();

}  // namespace HostedContent
