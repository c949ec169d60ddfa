"""Shares the machine's cores among all steps: none is idle while any step has work for it."""
import atexit
import threading
from concurrent.futures import Executor, ProcessPoolExecutor, ThreadPoolExecutor
from functools import cache
from multiprocessing import get_context
from typing import Callable, Iterable

_threads = ThreadPoolExecutor()
_lock = threading.Lock()
_asked = _done = _told = 0


@cache
def _processes() -> Executor:
    pool = ProcessPoolExecutor(mp_context=get_context('forkserver'))  # a fork with threads may hang
    atexit.register(pool.shutdown)
    return pool


def _tell(_) -> None:
    """Prints the progress of all work so far asked for."""
    global _done, _told
    with _lock:
        _done += 1
        share = 100 * _done // _asked
        if share != _told:
            _told = share
            print(f'[{share:3}%]', flush=True)


def _all(pool: Executor, do: Callable, items: Iterable) -> list:
    global _asked
    items = list(items)
    with _lock:
        _asked += len(items)
    results = [pool.submit(do, item) for item in items]
    for result in results:
        result.add_done_callback(_tell)
    try:
        return [result.result() for result in results]
    finally:
        for result in results:  # after a failure nobody needs the rest
            result.cancel()


def side_by_side(do: Callable, items: Iterable) -> list:
    """For work in other programs. `do` must not call this itself."""
    return _all(_threads, do, items)


def in_processes(do: Callable, items: Iterable) -> list:
    """For work in Python itself."""
    return _all(_processes(), do, items)
