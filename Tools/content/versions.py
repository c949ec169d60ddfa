"""The versions of the files that the hosting site has newer copies of. The game checks downloads by them."""
import hashlib


def version_of(file: bytes) -> str:
    return hashlib.sha256(file).hexdigest()[:12]
