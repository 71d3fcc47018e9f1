import { expect, test } from "vitest";
import type { TrainingLanguage } from "../../src/core";
import { judgeCases, type SpokenCase } from "./spokenCases";

/** For each training and what it asks for: right answers, after "|" wrong ones, and after another "|" what is none. */
const CASES: Readonly<Record<TrainingLanguage, string>> = {
  mandarin: `
naming 西瓜: 冬瓜……不是……西瓜 / 西·瓜 / 不是冬瓜是西瓜 / 夏天吃的……西瓜 / 西瓜我们家有好几个 | 冬瓜 / 西瓜……不是……冬瓜 / 不是西瓜 | 我·不·知·道 / 我……不……知……道 / 再说一遍
naming 洗衣机: 洗·衣·机 / 冰箱……洗衣机 | 洗衣服的 / 洗碗机 | 等一下
naming 五: 四……五 / 一二三四五 | 五六 / 十五 |
naming 狗: 狗……我养过 | 刚才是狗这个是猫 |
naming 太阳: 出太阳了 | 月亮 |
naming VR眼镜: VR眼镜 | 不是VR眼镜 |
repetition 高兴: 高兴 | 不高兴 / 开心 | 你说什么
repetition 我想吃面条: 我·想·吃·面·条 / 我想吃米饭……不是……面条 / 我想吃面条对吗 | 我想吃米饭 / 我不想吃面条 | 再说一遍 / 这个怎么念
sentence 请帮我开门: 请……帮我……开门 | 不用请人来帮我开那个门了谢谢 | 等一下
syllable 八: 八 / 嗯……八 | 拔 / 爬 | 这个怎么念
number 1、2、3、4、5: 一·二·三·四·五 / 一二三……四五 | 一二三五 | 等一下 / 什么意思`,
  cantonese: `
naming 西瓜: 冬瓜……唔係……西瓜 / 西·瓜 | 西瓜……唔係……冬瓜 / 唔係西瓜 | 我……唔……知……道 / 呢個點讀 / 等陣
naming 枱: 凳……唔係凳……枱 | 凳 |
repetition 瞓覺: 訓覺 / 瞓·覺 | 起身 | 再講一次
repetition 鍾意: 中意 | 唔鍾意 |
repetition 我想食麵: 我想食飯……唔係……食麵 | 我想食飯 | 再講多次
tone 馬: 馬 | 媽 |`,
};

const KINDS = [true, false, "silence"] as const;

const readCases = (lang: TrainingLanguage): SpokenCase[] =>
  CASES[lang]
    .trim()
    .split("\n")
    .flatMap((line) => {
      const [, task = "", target = "", answers = ""] = /^(\S+) (\S+): (.*)$/.exec(line) ?? [];
      return answers.split("|").flatMap((list, kind) =>
        list
          .split("/")
          .map((said) => said.trim())
          .filter(Boolean)
          .map((said) => ({ lang, task, target, said, right: KINDS[kind]! })),
      );
    });

test.each(["mandarin", "cantonese"] as const)(
  "without other services every training in %s judges right",
  async (lang) => {
    const cases = readCases(lang);
    expect(cases.length).toBeGreaterThan(15);
    expect(await judgeCases(cases)).toEqual([]);
  },
);
