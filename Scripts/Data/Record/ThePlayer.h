#pragma once

#include "Scripts/Data/Record/PlayerPersistenceManager.h"

inline PlayerPersistenceManager& ThePlayer() { return *PlayerPersistenceManager::Instance(); }
inline PlayerData& PlayerRecord() { return ThePlayer().PlayerData(); }
