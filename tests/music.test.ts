/*
 * Checks the music practices by what the browser is asked to do and by what is saved. A listener
 * put into the page records the notes and microphones, since neither can be seen on screen. Tempo
 * and microphone are followed from one practice to another, and sessions are expected only where
 * something was really done and finished. The last tests are about writing a poem: the answer has
 * to come into view, and saving must not ask anything.
 */
import type { Page } from "playwright-core";
import { test } from "vitest";
import { button, chooseTraining, press, say, stringsOf, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

type Listening = { notes: { pitch: number; at: number }[]; microphones: MediaStreamTrack[] };

/** Writes down each note for which the page asks the audio clock, and each microphone that it opens. */
async function listen(page: Page) {
  await page.evaluate(() => {
    const heard: Listening = { notes: [], microphones: [] };
    // The window gets the same two arrays that are filled below, so later calls into the page can
    // read them. They last as long as this document: a reload would lose them and the replaced
    // functions.
    Object.assign(window, heard);
    const { start } = OscillatorNode.prototype;
    // A function and not an arrow, because it needs the oscillator as its this. The original was
    // taken out beforehand, or the call at the end would run into itself.
    OscillatorNode.prototype.start = function (at = 0) {
      // The time is the one asked of the audio clock, not the moment of the call, so a slow
      // machine doesn't change it. Rounding turns 261.63 Hz into 262.
      if (this.type === "sine") heard.notes.push({ pitch: Math.round(this.frequency.value), at });
      start.call(this, at);
    };
    const devices = navigator.mediaDevices;
    const open = devices.getUserMedia.bind(devices);
    devices.getUserMedia = async (wanted) => {
      const stream = await open(wanted);
      heard.microphones.push(...stream.getTracks());
      return stream;
    };
  });
  return {
    /** Pitches with the time since the first note, in seconds. */
    readNotes: () =>
      page.evaluate(() => {
        const { notes } = window as unknown as Listening;
        // The first note is read only inside the map, so with no notes the result is an empty list
        // and not an error.
        return notes.map(({ pitch, at }) => `${pitch} ${(at - notes[0]!.at).toFixed(3)}`);
      }),
    countOpenMicrophones: () =>
      page.evaluate(() => {
        const { microphones } = window as unknown as Listening;
        // A track that has been stopped is "ended", so it stays in the list but isn't counted.
        return microphones.filter(({ readyState }) => readyState === "live").length;
      }),
  };
}

test.concurrent("a phrase is heard at the learner's tempo, sung until it can be said, and stands in the history", async ({
  expect,
}) => {
  const { page, readSessions, readTicked } = await visitAsNewcomer(application);
  const strings = stringsOf("mandarin");
  await chooseTraining(page, "MUSIC_RAS");
  // End moves the slider to its highest value, 120 beats a minute. A beat then lasts 60 / 120 =
  // 0.5 seconds, which is the distance between the two notes expected below.
  await page.getByRole("slider").press("End");
  await chooseTraining(page, "MUSIC_MIT");
  await press(button(page, /喝水/));
  const { readNotes } = await listen(page);
  await press(button(page, strings.listenDemo));
  await button(page, strings.listenDemo).waitFor();
  expect(await readNotes()).toEqual(["262 0.000", "330 0.500"]);

  say(page, "喝水");
  for (let step = 1; step <= 5; step++) {
    // Steps 3 and 4 are skipped, while 1, 2 and 5 are recorded and scored. Together they make one
    // entry in the session, not five.
    if (step === 3 || step === 4) {
      await press(button(page, strings.skipStep));
      continue;
    }
    await press(button(page, strings.clickMicStart));
    await button(page, strings.listenDemo).waitFor();
    await press(button(page, strings.recording));
    await press(button(page, strings.aiScore));
    await press(button(page, strings.nextStep));
  }
  await press(button(page, strings.saveAndEnd));
  await page.getByText(strings.trainingComplete).waitFor();
  const details = [{ word: "第1句", pinyin: "", score: expect.any(Number), fluency: expect.any(Number) }];
  await expect.poll(readSessions).toEqual([{ module: "旋律语调", level: null, details }]);
  await expect.poll(readTicked).toEqual(["MUSIC_MIT"]);
});

test.concurrent("whoever goes on to another music practice takes no open microphone along", async ({
  expect,
}) => {
  const { page, readSessions, readTicked } = await visitAsNewcomer(application, {
    lang: "cantonese",
    byKeyboard: true,
  });
  const strings = stringsOf("cantonese");
  await chooseTraining(page, "MUSIC_MIT");
  await press(button(page, /飲水/));
  const { countOpenMicrophones } = await listen(page);
  await press(button(page, strings.clickMicStart));
  await button(page, strings.recording).waitFor();
  // Shows that the listener does see the microphone. Without this, the count of 0 further on would
  // prove nothing.
  expect(await countOpenMicrophones()).toBe(1);

  await chooseTraining(page, "MUSIC_RAS");
  // Without a beat, or a word, there was no practice: nothing of it comes into the history.
  await press(button(page, "完成训练"));
  await chooseTraining(page, "MUSIC_CREATION");
  await press(button(page, "完成创作"));
  // Nor of a beat that somebody walked away from.
  await chooseTraining(page, "MUSIC_RAS");
  await press(button(page, strings.startBeat));
  expect(await countOpenMicrophones()).toBe(0);
  await press(button(page, "返回"));
  await chooseTraining(page, "MUSIC_RAS");
  await press(button(page, strings.startBeat));
  await page.getByRole("slider").press("End");
  await press(button(page, "完成训练"));
  // The beat practice was opened three times, but only the last visit had a beat and was finished,
  // so one session is expected.
  const details = [{ word: "BPM: 120", pinyin: "", score: 100 }];
  await expect.poll(readSessions).toEqual([{ module: "節奏刺激", level: null, details }]);
  await expect.poll(readTicked).toEqual(["MUSIC_RAS"]);
});

test.concurrent("the answer to a poem comes into view on a small phone", async ({ expect }) => {
  const { page } = await visitAsNewcomer(application, { viewport: { width: 360, height: 640 } });
  const strings = stringsOf("mandarin");
  await chooseTraining(page, "MUSIC_CREATION");
  await page.getByRole("textbox").fill("春天来了");
  await press(button(page, strings.emotionAnalysis));
  const answer = page.getByRole("heading", { name: strings.emotionFeedback });
  const isInView = () =>
    answer.evaluate((heading) => {
      // Both calls measure from the edge of the visible page. Outside it elementFromPoint gives
      // null, and under something else it gives that element, so a hidden or covered heading
      // fails.
      const { left, top } = heading.getBoundingClientRect();
      return heading === document.elementFromPoint(left + 8, top + 8);
    });
  await expect.poll(isInView).toBe(true);
});

test.concurrent("finishing a poem asks nothing, and saves it once", async ({ expect }) => {
  const { page, readSessions } = await visitAsNewcomer(application);
  const questions: string[] = [];
  // With a listener in place Playwright no longer dismisses dialogs itself, so a question would be
  // noted here and also hold up the page.
  page.on("dialog", (dialog) => questions.push(dialog.message()));
  await chooseTraining(page, "MUSIC_CREATION");
  await page.getByRole("textbox").fill("春天来了");
  await press(button(page, "完成创作"));
  const details = [{ word: "春天来了", pinyin: "", score: 100 }];
  await expect.poll(readSessions).toEqual([{ module: "情绪诗创", level: null, details }]);
  expect(questions).toEqual([]);
});
