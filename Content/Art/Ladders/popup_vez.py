"""Vez as large as Diz, for popups."""
from miners import VEZ

PICTURES, RIGS = VEZ.pictures('vez'), dict(vez=VEZ.rig('vez'))
