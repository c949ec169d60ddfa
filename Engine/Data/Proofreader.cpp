/*
 * Publishes the most recently constructed proofreader until one is destroyed, then null.
 */
#include "Engine/Data/Proofreader.h"

namespace {

Proofreader* present = nullptr;

}  // namespace

Proofreader::Proofreader() { present = this; }
Proofreader::~Proofreader() { present = nullptr; }
Proofreader* Proofreader::Present() { return present; }
