/** Nine semitones from the lowest tone to the highest, as in lively speech. */
const VOICE_HZ = { low: 100, high: 240 };
const SPREAD = 4;

/** How the synthesizer's phoneme file is laid out: tables of phonemes, each table with its name. */
const TABLE = { firstAt: 4, nameAt: 4, nameBytes: 32, headerBytes: 36 };
const PHONEME = { bytes: 16, nameBytes: 4, typeAt: 11, startAt: 12, endAt: 13 };
/** Stress marks, that is; in Chinese these are the tones. */
const TONE_TYPE = 1;
const CHINESE_TABLES = ["cmn", "yue"];

/** In the synthesizer's own table this tone sinks no lower than the rising one starts. */
const DIPPING_TONE = { name: "214", lowest: 10 };

/**
 * The synthesizer draws the right contour for every tone, but all within three semitones, where nobody can tell them
 * apart. A wider voice alone makes a level tone rise in syllables such as "ma": their first sound glides up to the
 * vowel by a fixed part of the voice's range. So the tones are spread here, and the voice is narrowed in turn.
 */
export function spreadTones(phonemes) {
  const readName = (at, bytes) =>
    String.fromCharCode(...phonemes.subarray(at, at + bytes)).replace(/\0.*/s, "");
  let at = TABLE.firstAt;
  for (let table = 0; table < phonemes[0]; table++) {
    const isChinese = CHINESE_TABLES.includes(readName(at + TABLE.nameAt, TABLE.nameBytes));
    const end = at + TABLE.headerBytes + phonemes[at] * PHONEME.bytes;
    for (at += TABLE.headerBytes; at < end; at += PHONEME.bytes) {
      if (!isChinese || phonemes[at + PHONEME.typeAt] !== TONE_TYPE) continue;
      if (readName(at, PHONEME.nameBytes) === DIPPING_TONE.name) {
        phonemes[at + PHONEME.startAt] = DIPPING_TONE.lowest;
      }
      phonemes[at + PHONEME.startAt] *= SPREAD;
      phonemes[at + PHONEME.endAt] *= SPREAD;
    }
  }
  return phonemes;
}

export const SPREAD_VOICE = `language variant
pitch ${VOICE_HZ.low} ${VOICE_HZ.low + (VOICE_HZ.high - VOICE_HZ.low) / SPREAD}
`;
