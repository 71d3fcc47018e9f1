/*
 * Holds a table of spoken answers to the trainings and checks that judgeCases returns none of them
 * as misjudged. Each row names a task, a target and up to three groups of answers; readCases turns
 * it into one SpokenCase per answer, and the test runs once per language. The result is compared
 * with an empty list, so a failing run shows the misjudged cases themselves.
 */
import { expect, test } from "vitest";
import type { TrainingLanguage } from "../../src/core";
import { judgeCases, type SpokenCase } from "./spokenCases";

/** For each training and what it asks for: right answers, after "|" wrong ones, and after another "|" what is none. */
const CASES: Readonly<Record<TrainingLanguage, string>> = {
  mandarin: `
naming 西瓜: 冬瓜……不是……西瓜 / 西·瓜 / 不是冬瓜是西瓜 / 夏天吃的……西瓜 / 西瓜我们家有好几个 | 冬瓜 / 西瓜……不是……冬瓜 / 不是西瓜 | 我·不·知·道 / 我……不……知……道 / 再说一遍
naming 飞机: 火箭……啊不对飞机 / 飞机……错了请告诉我 / 飞机……不是坐过一次吗 | 飞机……哎不对火箭 / 飞机……口误了轮船 / 飞机……仔细一看是火车 |
naming 葡萄: 一串葡萄 | 葡萄干 / 我每天都吃的 / 我家有香蕉 | 歇一会儿再来行不行 / 图片能放大一点吗 / 不知道了老师
naming 钥匙: 我老找不到的钥匙 | 我不认识钥匙 | 你刚才是怎么问的
naming 洗衣机: 洗·衣·机 / 冰箱……洗衣机 | 洗衣服的 / 洗碗机 | 等一下
naming 眼镜: 跟我戴的一样眼镜 | 跟眼镜不一样 |
naming 五: 四……五 / 一二三四五 | 五六 / 十五 |
naming 狗: 狗……我养过 | 刚才是狗这个是猫 |
naming 太阳: 出太阳了 | 月亮 |
naming VR眼镜: VR眼镜 | 不是VR眼镜 |
repetition 写字: 认字……不是写字 / 写字……不是很难 | 写字……哦不是认字 / 写字……不是认字 |
repetition 高兴: 高兴 | 不高兴 / 开心 | 你说什么
repetition 我想吃面条: 我·想·吃·面·条 / 我想吃米饭……不是……面条 / 我想吃面条对吗 | 我想吃米饭 / 我不想吃面条 | 再说一遍 / 这个怎么念
repetition 窗外的桂花开得真香: 窗外的桂花开得真香 | 花花那个花香 / 长颈鹿在吃树叶 | 再放一次行吗 / 太长了我记不住 / 声音太小了听不见
sentence 请帮我开门: 请……帮我……开门 | 不用请人来帮我开那个门了谢谢 | 等一下
sentence 学生在学校打篮球: 学生在学校……打足球不对打篮球 | 老师在学校踢足球 |
sentence 外面有山: 外面有海……哦外面有山 | 外面有山……哦外面有海 / 外面有山……看清楚了是外面有树 |
sentence 我喜欢猫: 我喜欢猫……不是很难 / 我喜欢猫 / 猫 / 我喜欢猫我家也有一只 | 猫喜欢我 / 我喜欢熊猫 / 我喜欢猫……不对……是狗 / 我害怕猫 | 我没戴老花镜看不见
sentence 我把牛奶放进冰箱里: 牛奶放冰箱 / 我放牛奶进冰箱里 / 我把牛奶放进冰箱里对不对 | 我把牛奶从冰箱里拿出来 / 我把冰箱放进牛奶里 | 这行字念什么
sentence 她发烧了要休息: 她发烧了得休息 / 发烧了 | 她发烧了要上班 | 我累了不想说了
number 7把钥匙: 七把钥匙 | 钥匙 / 八把钥匙 | 这是要我干嘛
phrase 床: 树……不对床 | 床……不对上树 |
phrase 手电: 手电 | 雨伞 | 看不懂这一句
phrase 衣服: 被……衣服 | 被……杯子 |
phrase 更上一层楼: 更上……一层楼这首诗我背过 | 更上两层楼 |
syllable 八: 八 / 嗯……八 | 拔 / 爬 | 这个怎么念
number 1、2、3、4、5: 一·二·三·四·五 / 一二三……四五 | 一二三五 | 等一下 / 什么意思`,
  cantonese: `
naming 西瓜: 冬瓜……唔係……西瓜 / 西·瓜 | 西瓜……唔係……冬瓜 / 唔係西瓜 | 我……唔……知……道 / 呢個點讀 / 等陣
naming 枱: 凳……唔係凳……枱 / 凳……唔係喎係枱 / 枱……唔啱就話我知 | 凳 / 枱……凳凳係張凳 / 枱……邊係呀係凳 |
naming 嬲: 開心……唔啱佢係嬲 | 嬲……唔啱佢係好驚 |
naming 荔枝: 龍眼唔係荔枝先啱 | 荔枝唔係龍眼先啱 | 姑娘你可唔可以再問多次
naming 薯仔: 唔係番薯……係薯仔 | 番薯 | 好難呀呢題
sentence 家姐喺度梳頭: 家姐喺度……洗頭……哦梳頭 | 家姐喺度……梳頭……哦洗頭 | 頭先嗰句得唔得呀
sentence 出面有山: 出面有海……唔係出面有山 | 出面有山……睇真啲係出面有海 |
sentence 我想去學校: 想去學校 | 學校想去我 / 我想去醫院 | 粒粒字咁細點睇呀
repetition 瞓覺: 訓覺 / 瞓·覺 | 起身 | 再講一次
repetition 對唔住: 對唔飛機……唔啱……住 | 對唔住……唔啱……多謝 |
repetition 開門: 閂門……唔係開門 | 開門……唔係喎係閂門 |
repetition 鍾意: 中意 | 唔鍾意 |
repetition 我想食麵: 我想食飯……唔係……食麵 | 我想食飯 | 再講多次
tone 馬: 馬 | 媽 |`,
};

/**
 * The place of a group between the bars picks its verdict: 0 is right, 1 is wrong, 2 is no answer.
 * A fourth group in a row would have no verdict.
 */
const KINDS = [true, false, "silence"] as const;

const readCases = (lang: TrainingLanguage): SpokenCase[] =>
  CASES[lang]
    .trim()
    .split("\n")
    .flatMap((line) => {
      // The task ends at the space and the target at the colon, so neither can hold a space. A
      // line that doesn't match yields empty answers and so no cases, without an error.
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
    // Without this, a table that is read as empty would pass the next check with nothing judged.
    expect(cases.length).toBeGreaterThan(15);
    expect(await judgeCases(cases)).toEqual([]);
  },
);
