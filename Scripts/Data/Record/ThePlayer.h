#pragma once

#include "Scripts/Data/Record/PlayerPersistenceManager.h"

/// Whose game it is.
inline PlayerPersistenceManager& ThePlayer() { return *PlayerPersistenceManager::Instance(); }
/// What is stored of him.
inline PlayerData& PlayerRecord() { return ThePlayer().PlayerData(); }
