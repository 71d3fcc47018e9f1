const twoDigits = (value: number): string => String(value).padStart(2, "0");

/** "45s", and "2:05" from a minute on. Takes whole seconds, as the countdown below does. */
export const formatDuration = (seconds: number): string =>
  seconds < 60 ? `${seconds}s` : `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`;

/** "00:45", for a clock that runs. */
export const formatCountdown = (seconds: number): string =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
