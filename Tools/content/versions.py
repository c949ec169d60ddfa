"""Makes the versions of hosted files, by which the game checks downloads."""
import hashlib


def version_of(file: bytes) -> str:
    return hashlib.sha256(file).hexdigest()[:12]
