"""The cores of this machine, shared by all steps: none is idle at the end of one while another has work for it."""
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
    pool = ProcessPoolExecutor(mp_context=get_context('forkserver'))  # a fork of many threads may hang
    atexit.register(pool.shutdown)
    return pool


def _tell(_) -> None:
    """How far all is that has been asked for up to now."""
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
    """What `do` answers for each; for work that other programs do. It may not ask for more of the same."""
    return _all(_threads, do, items)


def in_processes(do: Callable, items: Iterable) -> list:
    """The same for work in Python itself."""
    return _all(_processes(), do, items)
