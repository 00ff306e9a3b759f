/**
 * Works on 32-bit words: the text is padded to blocks of 64 bytes, and 64 steps per block mix it
 * into four running sums, whose bytes form the digest.
 */
const shifts = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
const sines = Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32));

/** The MD5 digest of the text's UTF-8 bytes, as hexadecimal text. Inside the app the native part gives it. */
export function md5(text: string) {
  const bytes = new TextEncoder().encode(text);
  // Room for the end mark and eight bytes of length: 55 bytes still fit one block, 56 need two.
  const padded = new DataView(new ArrayBuffer((((bytes.length + 8) >> 6) + 1) * 64));
  bytes.forEach((byte, i) => {
    padded.setUint8(i, byte);
  });
  padded.setUint8(bytes.length, 0x80);
  padded.setUint32(padded.byteLength - 8, bytes.length * 8, true);

  const sums = new Uint32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]);
  for (let block = 0; block < padded.byteLength; block += 64) {
    let [a = 0, b = 0, c = 0, d = 0] = sums;
    for (let i = 0; i < 64; i++) {
      const round = i >> 4;
      const mixed = [(b & c) | (~b & d), (d & b) | (~d & c), b ^ c ^ d, c ^ (b | ~d)][round] ?? 0;
      const word = [i, 5 * i + 1, 3 * i + 5, 7 * i][round] ?? 0;
      // Cutting to 32 bits at each step keeps the sum exact.
      const sum = (a + mixed + (sines[i] ?? 0) + padded.getUint32(block + (word % 16) * 4, true)) | 0;
      const shift = shifts[round * 4 + (i % 4)] ?? 0;
      [a, b, c, d] = [d, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0, b, c];
    }
    [a, b, c, d].forEach((value, i) => {
      // The typed array wraps at 2^32, as the digest requires.
      sums[i] = (sums[i] ?? 0) + value;
    });
  }
  return Array.from(new Uint8Array(sums.buffer), (byte) => byte.toString(16).padStart(2, "0")).join("");
}
