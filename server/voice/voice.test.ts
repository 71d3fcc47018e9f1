/*
 * Checks the voice from text to sound: clips are synthesized and their pitch is measured, clips
 * are kept, found again and dropped, long texts are refused, and written text is compared with its
 * expected syllables. The tone test goes from samples to a pitch every hundredth of a second, then
 * to syllables, then to three digits for each. Tests that list the clips have a folder of their
 * own inside the shared temporary one.
 */
import { fork } from "node:child_process";
import { once } from "node:events";
import { mkdir, mkdtemp, readdir, readFile, rm, utimes, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { speak, type Utterance } from ".";
import { createClipStore } from "./clips";
import { toReadings } from "./readings";

let folder: string;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "speech-practice-voice-"));
});
afterAll(() => rm(folder, { recursive: true, force: true }));

const HOP_SECONDS = 0.01;
const PAUSE_SECONDS = 0.15;
const LOWEST_HZ = 80;
const HIGHEST_HZ = 260;

/** How badly the sound repeats itself after so many samples: 0 for a perfect period. */
function difference(sound: Float32Array, at: number, lag: number, length: number): number {
  let [apart, energy] = [0, 0];
  for (let i = at; i < at + length; i++) {
    apart += (sound[i]! - sound[i + lag]!) ** 2;
    energy += sound[i]! ** 2 + sound[i + lag]! ** 2;
  }
  // Silence and faint noise count as no repetition at all, which also keeps 0 / 0 out of the
  // result.
  return energy > length * 1e-4 ? apart / energy : 1;
}

/** The pitch in Hz from moment to moment; null where there is none. */
function trackPitch(clip: Buffer): (number | null)[] {
  // The sample rate stands at byte 24 of a header of 44 bytes; what follows is read as samples of
  // 16 bits in one channel.
  const rate = clip.readUInt32LE(24);
  const sound = Float32Array.from(
    { length: (clip.length - 44) >> 1 },
    (_, i) => clip.readInt16LE(44 + 2 * i) / 32768,
  );
  // The periods to try, in samples: at a rate of 22050 they run from 85 (about 259 Hz) to 274
  // (about 80 Hz).
  const lags = Array.from(
    { length: Math.floor(rate / LOWEST_HZ) - Math.ceil(rate / HIGHEST_HZ) },
    (_, i) => Math.ceil(rate / HIGHEST_HZ) + i,
  );
  const length = Math.floor(rate / LOWEST_HZ);
  const pitches: (number | null)[] = [];
  // A stretch as long as the longest period is compared with one that starts up to that much
  // later, so two such lengths must be left, or the reading would run past the end.
  for (let at = 0; at + 2 * length < sound.length; at += Math.round(rate * HOP_SECONDS)) {
    const differences = lags.map((lag) => difference(sound, at, lag, length));
    const best = Math.min(...differences);
    // Two periods repeat as well as one, so the first good lag counts.
    const lag = lags[differences.findIndex((value) => value < best + 0.02)]!;
    pitches.push(best < 0.3 ? rate / lag : null);
  }
  return pitches;
}

const LOW_HZ = 110;
const HIGH_HZ = 185;

/** Each syllable's tone as phoneticians write it: how high it starts, where it is halfway, how it ends, from 1 to 5. */
function readContours(pitches: readonly (number | null)[]): string[] {
  const level = (hertz: number) => {
    // Pitch is heard by ratios, hence the logarithm: 110 Hz gives 1, 185 Hz gives 5, and about 143
    // Hz, their geometric middle, gives 3.
    const exact = 1 + (4 * Math.log(hertz / LOW_HZ)) / Math.log(HIGH_HZ / LOW_HZ);
    return Math.min(5, Math.max(1, Math.round(exact)));
  };
  const syllables: { at: number; level: number }[][] = [];
  for (const [at, hertz] of pitches.entries()) {
    if (hertz === null) continue;
    const last = syllables.at(-1);
    // More than 15 moments without pitch begin a new syllable; a shorter gap stays inside one. The
    // commas in the tested texts make the pauses that this needs.
    const isNew = !last || at - last.at(-1)!.at > PAUSE_SECONDS / HOP_SECONDS;
    (isNew ? syllables[syllables.push([]) - 1]! : last).push({ at, level: level(hertz) });
  }
  return syllables.map((moments) => {
    const [first, last] = [moments[0]!, moments.at(-1)!];
    // The exact middle may be a moment without pitch, which was left out, so the next one with a
    // pitch is taken; the last always qualifies.
    const halfway = moments.find(({ at }) => at >= (first.at + last.at) / 2)!;
    return [first, halfway, last].map((moment) => moment.level).join("");
  });
}

test.each<Pick<Utterance, "language" | "text"> & { contours: string[] }>([
  { language: "zh", text: "妈，麻，马，骂", contours: ["555", "335", "214", "551"] },
  { language: "zh", text: "诗，时，使，是", contours: ["555", "345", "314", "531"] },
  { language: "yue", text: "詩，史，試，時，市，事", contours: ["555", "345", "333", "221", "123", "222"] },
  { language: "yue", text: "憂，柚，幼，油，有，右", contours: ["555", "335", "333", "221", "113", "222"] },
])("the tones of $text can be told apart", async ({ language, text, contours }) => {
  const clip = await speak({ text, language, rate: 0.85, volume: 80 }, createClipStore(folder), "mei");
  expect(readContours(trackPitch(clip))).toEqual(contours);
});

test("a clip is spoken once, whoever asks for it after a restart", async () => {
  const utterance: Utterance = { text: "苹果", language: "zh", rate: 1, volume: 80 };
  const own = join(folder, "own");
  // A new store each time remembers nothing, as after a restart; only the folder is the same.
  const ask = () => speak(utterance, createClipStore(own), "mei");
  const clip = await ask();
  const [name] = await readdir(own);
  expect(await readFile(join(own, name!))).toEqual(clip);
  // Other bytes under the same name: if the second answer is these, it came from the disk and was
  // not spoken anew.
  await writeFile(join(own, name!), "as it was spoken");
  expect(String(await ask())).toBe("as it was spoken");
});

test("a guest's long texts are not spoken, and others get their prompts meanwhile", async () => {
  const clips = createClipStore(join(folder, "long"));
  const ended: string[] = [];
  const ask = (caller: string, text: string) =>
    speak({ text, language: "zh", rate: 0.5, volume: 80 }, clips, caller).finally(() => ended.push(caller));
  // The number in front makes eight different texts, so each has its own clip name. At half speed
  // each passes the size that the speaker allows, which comes back as a refusal with status 413.
  const long = [1, 2, 3, 4, 5, 6, 7, 8].map((count) => ask("a guest", `${count}，${"苹果".repeat(900)}`));
  const prompt = ask("mei", "杯子");
  const answers = await Promise.allSettled(long);
  expect(answers.map((answer) => answer.status === "rejected" && answer.reason.status)).toEqual(
    long.map(() => 413),
  );
  expect((await prompt).length).toBeLessThan(200_000);
  // The prompt is asked for last of nine but must be among the first four to end. It has been
  // awaited above, so "mei" is in the list; otherwise indexOf would give -1 and pass.
  expect(ended.indexOf("mei")).toBeLessThan(4);
});

test("past the limit the clips go that were heard longest ago, also those of an earlier start", async () => {
  const own = join(folder, "limited");
  const clip = Buffer.alloc(100);
  const first = createClipStore(own, 1000);
  for (const name of "abcdefgh") {
    await first.write(name, clip);
    // Clips written this close together could share a time, so each gets its own, from a, the
    // oldest, to h.
    await utimes(join(own, name), 1000, 1000 + name.charCodeAt(0));
  }
  const second = createClipStore(own, 1000);
  expect(await second.read("a")).toEqual(clip);
  expect(await second.read("unknown")).toBeNull();
  // Reading has just made a newer than h. The second store first adds up the 800 bytes it finds; i
  // and j make 1000, which is not past the limit, and k makes 1100. Then the newest 800 stay,
  // which are i, j, k, a, h, g, f and e, while b, c and d go.
  for (const name of "ijk") await second.write(name, clip);
  expect((await readdir(own)).sort().join("")).toBe("aefghijk");
});

// Each run of Chinese characters gets a space on both sides, hence those around the commas. In the
// last row 𨋢 takes two places in the string but counts as one character, or the readings that the
// context decides would land one too far.
test.each<[Utterance["language"], string, string]>([
  ["zh", "熊很胖，它穷！", "[[S;j'ong35]] hen3 pang4 ， ta1 [[tS;hj'ong35]] ！"],
  ["zh", "用熨斗熨脏衣服", "yong4 yun4 dou3 yun4 zang1 yi1 fu5"],
  [
    "zh",
    "心脏跳得很快，慢慢地坐在地上",
    "xin1 zang4 tiao4 de5 hen3 kuai4 ， man4 man4 de5 zuo4 zai4 di4 shang4",
  ],
  ["zh", "3个桃子，绿的", "3 ge4 tao2 zi5 ， lv4 de5"],
  ["zh", "[[h@l'oU]]", "h@l'oU"],
  ["yue", "唔該畀五個橙我", "[['m-4]] goi1 bei2 [['ng5]] go3 caang2 ngo5"],
  ["yue", "糖，砂糖", "tong2 ， saa1 tong4"],
  ["yue", "T恤同BB車", "ti1 seot1 tung4 bi4 bi1 ce1"],
  ["yue", "𨋢門開", "lip1 mun4 hoi1"],
])("%s: %s is read syllable by syllable", (language, text, readings) => {
  expect(toReadings(text, language)).toBe(readings);
});

test("the voice speaks from any folder", async () => {
  // The path has Chinese characters and a space. The script there only imports the real one by its
  // full URL, so the files beside that one are still found.
  const script = join(folder, "李医生", "speech practice", "speak.mjs");
  await mkdir(dirname(script), { recursive: true });
  await writeFile(script, `import "${new URL("./speak.mjs", import.meta.url)}";`);
  const speaker = fork(script, { execArgv: [], serialization: "advanced", stdio: "ignore" });
  speaker.send({ text: "ni3 hao3", voice: "cmn-latn-pinyin", speed: 160, volume: 100 });
  // If the process ends without an answer, clip is its exit code or null, and the test fails at
  // once instead of waiting.
  const [clip] = await Promise.race([once(speaker, "message"), once(speaker, "exit")]);
  speaker.kill();
  expect(clip).toBeInstanceOf(Uint8Array);
});

/** Most hold the same character twice, each time as the words around it want it. */
test.each<[Utterance["language"], string, string]>([
  ["zh", "从1数到5，数五个数", "cong2 1 shu3 dao4 5， shu3 wu3 ge4 shu4"],
  ["zh", "¥104，9:00-18:30", "100 ling2 4 yuan2 ，9 dian3 dao4 18 dian3 30"],
  ["zh", "2把椅子，2月", "liang3 ba3 yi3 zi5 ，2 yue4"],
  ["zh", "只有一只猫", "zhi3 you3 yi4 zhi1 mao1"],
  ["zh", "她戴着眼镜睡着了", "ta1 dai4 zhe5 yan3 jing4 shui4 zhao2 le5"],
  ["zh", "小鹿长着长角", "xiao3 lu4 zhang3 zhe5 chang2 jiao3"],
  ["zh", "没关系，系好鞋带", "mei2 guan1 xi5 ， ji4 hao3 xie2 dai4"],
  ["zh", "杯子倒了，再倒一杯", "bei1 zi5 dao3 le5 ， zai4 dao4 yi4 bei1"],
  ["zh", "还要还书", "hai2 yao4 huan2 shu1"],
  ["zh", "他发现头发乱了，去理发", "ta1 fa1 xian4 tou2 fa5 luan4 le5 ， qu4 li3 fa4"],
  ["zh", "电风扇不转，不划算", "dian4 feng1 shan4 bu2 zhuan4 ， bu4 hua2 suan4"],
  ["zh", "热就扇一扇风扇", "re4 jiu4 shan1 yi5 shan1 feng1 shan4"],
  ["zh", "拿牙刷刷牙，刷刷鞋", "na2 ya2 shua1 shua1 ya2 ， shua1 shua5 xie2"],
  ["zh", "慢慢想想，说说笑笑", "man4 man4 xiang2 xiang5 ， shuo1 shuo1 xiao4 xiao4"],
  ["zh", "去过那里，走过桥，去过年", "qu4 guo5 na4 li3 ， zou3 guo4 qiao2 ， qu4 guo4 nian2"],
  ["zh", "说清楚，清清楚楚", "shuo1 qing1 chu5 ， qing1 qing1 chu3 chu3"],
  ["yue", "應付：$32，應付得嚟", "jing1 fu6 ：32 jyun4 ， jing3 fu6 dak1 lai4"],
  ["yue", "塊牌掛正未，正常嘅招牌", "faai3 paai2 gwaa3 zeng3 mei6 ， zing3 soeng4 ge3 ziu1 paai4"],
  ["yue", "由1數到5，數五個數", "jau4 1 sou2 dou3 5， sou2 [['ng5]] go3 sou3"],
  ["yue", "電話2345 6789", "din6 waa2 ji6 saam1 sei3 [['ng5]] luk6 cat1 baat3 gau2"],
  ["yue", "個缽圓圓哋，我哋匿喺度", "go3 but3 jyun4 jyun2 dei2 ， ngo5 dei6 nei1 hai2 dou6"],
  ["yue", "個女似個女仔咁笑", "go3 neoi2 ci5 go3 neoi5 zai2 gam2 siu3"],
  ["yue", "王太唔太鍾意呢幅畫", "wong4 taai2 [['m-4]] taai3 zung1 ji3 ni1 fuk1 waa2"],
  ["yue", "2027年，2蚊", "ji6 ling4 ji6 cat1 nin4 ， loeng5 man1"],
  ["yue", "睇下本書，我哋睇下一個", "tai2 haa5 bun2 syu1 ， ngo5 dei6 tai2 haa6 jat1 go3"],
  ["yue", "着返件褸，盞燈着咗", "zoek3 faan1 gin6 lau1 ， zaan2 dang1 zoek6 zo2"],
  ["yue", "把聲好大，係咩聲音呢", "baa2 seng1 hou2 daai6 ， hai6 me1 sing1 jam1 ne1"],
  ["yue", "種咗兩種花", "zung3 zo2 loeng5 zung2 faa1"],
  ["yue", "夜晚會唔會開會", "je6 maan5 wui5 [['m-4]] wui5 hoi1 wui2"],
  ["yue", "張相同張被好相似", "zoeng1 soeng2 tung4 zoeng1 pei5 hou2 soeng1 ci5"],
  ["yue", "帶到去學校，冇帶到", "daai3 dou3 heoi3 hok6 haau6 ， mou5 daai3 dou2"],
  ["yue", "換上新衫，喺床上", "wun6 soeng5 san1 saam1 ， hai2 cong4 soeng6"],
  ["yue", "蝕咗錢，磨蝕咗", "sit6 zo2 cin2 ， mo4 sik6 zo2"],
  ["yue", "今日上幾多堂，上晝", "gam1 jat6 soeng5 gei2 do1 tong4 ， soeng6 zau3"],
  ["yue", "行李重，行慢啲", "hang4 lei5 cung5 ， haang4 maan6 di1"],
])("%s: %s is read as it is meant", (language, text, readings) => {
  // The row with ¥104 depends on the order of the replacements: ¥104 becomes 104元 and at the end
  // 100零4元, while 9:00 must be 9点 before the dash behind it can turn into 到.
  expect(toReadings(text, language)).toBe(readings);
});
