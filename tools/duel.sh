#!/usr/bin/env bash
# Two windows and their server: both players look for an opponent, one gives up, and both come back from their results.
# Writes what each has seen into shots/.
set -euo pipefail
cd "$(dirname "$0")/.."
dotnet build tools/Shots -v quiet --nologo
mkdir -p shots
shots=tools/Shots/bin/Debug/net10.0/Gojin.Shots

search="wait 2; tap 540 800"
give_up="wait 25; tap 30 30; wait 1; tap 360 848; wait 1; tap 217 710"
go_back="tap 360 640; wait 8; shot duel-RESULT; tap 360 1220; wait 2; tap 500 880; wait 3"

"$shots" Matching --script "$search; wait 32; ${go_back/RESULT/won}" --out shots/duel-winner.png &
sleep 2
"$shots" Matching --script "$search; $give_up; wait 4; ${go_back/RESULT/lost}" --out shots/duel-loser.png
wait
