#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "Engine/Network/Web.h"

struct FileRequest : WebRequest {
  bool onlyHead = false;  ///< asks for the size, not for the bytes
  double timeLimit = 0;   ///< seconds for the whole request; 0 for no limit
  /// A `file:` address. Files below it can be fetched; if it is empty, none can.
  std::string fileRoot;
  /// Called on the main thread with the bytes received so far and the length of all, 0 if that is
  /// not known.
  std::function<void(std::int64_t received, std::int64_t length)> onBytes;

  bool IsBelowFileRoot() const;
};

struct FileReply : WebReply {
  std::int64_t length = 0;  ///< as the server has announced it; 0 if it has not
};

/// The web for downloads. The real `WebDevice` is a `FileWeb` too.
class FileWeb {
 public:
  virtual ~FileWeb() = default;
  /// `done` is called exactly once, on the main thread.
  virtual void Fetch(FileRequest request, Completion<FileReply> done) = 0;
};

/// The `file:` address of an absolute path, and the other way round.
std::string FileAddressOf(const std::string& path);
std::string PathOfFileAddress(const std::string& address);
