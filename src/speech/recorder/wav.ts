/** Writes samples from -1 to 1 as signed 16-bit little-endian numbers, fractions cut. */
export function writePcm16(view: DataView, offset: number, samples: Float32Array): void {
  for (let i = 0; i < samples.length; i++) {
    // setInt16 wraps instead of clipping: without this limit 1.5 would become 49150 and be stored
    // as a negative number, heard as a crack.
    const sample = Math.max(-1, Math.min(1, samples[i]!));
    // The two sides differ because 16 bits reach from -32768 to 32767; 1 * 32768 would wrap to the
    // lowest value.
    view.setInt16(offset + 2 * i, Math.trunc(sample < 0 ? sample * 32768 : sample * 32767), true);
  }
}

function writeAscii(view: DataView, offset: number, text: string): void {
  for (let i = 0; i < text.length; i++) view.setUint8(offset + i, text.charCodeAt(i));
}

/** One channel, 16 bits a sample. */
export function encodeWav(samples: Float32Array, sampleRate: number): Blob {
  const size = 2 * samples.length;
  const view = new DataView(new ArrayBuffer(44 + size));
  writeAscii(view, 0, "RIFF");
  // Counts everything after this field: the remaining 36 header bytes and the samples.
  view.setUint32(4, 36 + size, true);
  writeAscii(view, 8, "WAVEfmt ");
  view.setUint32(16, 16, true);
  view.setUint16(20, 1, true);
  view.setUint16(22, 1, true);
  view.setUint32(24, sampleRate, true);
  view.setUint32(28, sampleRate * 2, true);
  view.setUint16(32, 2, true);
  view.setUint16(34, 16, true);
  writeAscii(view, 36, "data");
  view.setUint32(40, size, true);
  writePcm16(view, 44, samples);
  return new Blob([view], { type: "audio/wav" });
}
