// Those who work for the player: a wood-cutter, a quarryman and a digger. One pays, they leave, and after a quarter or
// half an hour of play they are back with whatever they found.
#pragma once

void addJobs();
