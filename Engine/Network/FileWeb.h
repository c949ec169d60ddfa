#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "Engine/Network/Web.h"

/// What a download asks for beyond a plain request.
struct FileRequest : WebRequest {
  bool onlyHead = false;  ///< asks for the size, not for the bytes
  double timeLimit = 0;   ///< seconds for the whole request; 0 for no limit
  /// A `file:` address below which such addresses are followed. Without one, none is.
  std::string fileRoot;
  /// Hears on the main thread how many bytes have come, and of how many: 0 if that is not known.
  std::function<void(std::int64_t received, std::int64_t length)> onBytes;

  /// Whether the address is that of a file below `fileRoot`.
  bool IsBelowFileRoot() const;
};

struct FileReply : WebReply {
  std::int64_t length = 0;  ///< as the server has announced it; 0 if it has not
};

/// The web as downloads need it. The real `WebDevice` is one too.
class FileWeb {
 public:
  virtual ~FileWeb() = default;
  /// `done` hears exactly once, on the main thread.
  virtual void Fetch(FileRequest request, Completion<FileReply> done) = 0;
};

/// The `file:` address of an absolute path, and the other way round.
std::string FileAddressOf(const std::string& path);
std::string PathOfFileAddress(const std::string& address);
