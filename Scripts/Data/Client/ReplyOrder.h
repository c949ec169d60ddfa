#pragma once

/// Finds replies that are no news, because a later request was answered before them. They would
/// bring back what has changed since:
///   [this, request = _order.Ask()](const TransactionResult& result) {
///     if (result.Success && _order.Accept(request)) Show(result);
///   }
class ReplyOrder {
 public:
  /// Numbers a request: a question, or a change of what the answers tell.
  int Ask() { return ++_lastRequest; }
  /// False if a later request's reply was accepted before. Ask only for replies that tell
  /// something, because this outdates those to all earlier requests.
  bool Accept(int request) {
    if (request < _newestAnswered) return false;
    _newestAnswered = request;
    return true;
  }

 private:
  int _lastRequest = 0, _newestAnswered = 0;
};
