import type { TrainingLanguage } from "@/core";
import type { GEFTaskType } from "../types";

/** Three stages of the item timer, and the line for an item that timed out. */
export type GEFCompanionStage = "gentle_prompt" | "auto_hint" | "therapist_intervention" | "final_skip";

type Lines = Readonly<Record<GEFCompanionStage, readonly string[]>>;

/** For pages that name no task type. */
export const COMPANION_PHRASES: Readonly<Record<TrainingLanguage, Lines>> = {
  mandarin: {
    gentle_prompt: [
      "慢慢来，不着急",
      "想好了再回答",
      "不用赶，慢慢想",
      "我在这里，慢慢来",
      "先看一看，再想一想",
    ],
    auto_hint: [
      "我来给你一个提示",
      "看看这个提示",
      "这里有个小提示",
      "提示来了，再想想",
      "听听提示，会容易一些",
    ],
    therapist_intervention: ["我来帮帮你", "我们一起来", "我陪你一起做", "别担心，我来帮忙", "一起试试看"],
    final_skip: [
      "这个有点难，没关系，我们看下一个",
      "先放一放，看下一个",
      "没关系，我们继续",
      "这个以后再练，往下走吧",
      "不要紧，换一个试试",
    ],
  },
  cantonese: {
    gentle_prompt: ["慢慢嚟，唔使急", "諗好先答", "唔使趕，慢慢諗", "我喺度，慢慢嚟", "睇下先，再諗下"],
    auto_hint: ["我畀個提示你", "睇下呢個提示", "呢度有個小提示", "提示嚟喇，再諗下", "聽下提示，會易啲"],
    therapist_intervention: ["我嚟幫下你", "我哋一齊嚟", "我陪你一齊做", "唔使擔心，我嚟幫手", "一齊試下"],
    final_skip: [
      "呢個有啲難，唔緊要，我哋睇下一個",
      "擺低先，睇下一個",
      "唔緊要，我哋繼續",
      "呢個遲啲再練，繼續落去啦",
      "冇問題，轉過第個試下",
    ],
  },
};

/** "{firstSound}" only ends a line, as "：{firstSound}...": without a first sound that ending is dropped. */
export const TASK_COMPANION_PHRASES: Readonly<
  Record<TrainingLanguage, Readonly<Record<GEFTaskType, Lines>>>
> = {
  mandarin: {
    selection: {
      gentle_prompt: ["每个选项都看一看", "慢慢看，一个一个来", "先把选项都看一遍", "不着急，逐个看看"],
      auto_hint: [
        "看看提示，它属于哪一类？",
        "想想它是哪一类的",
        "先看提示，再想它的种类",
        "从种类想起，会容易一些",
      ],
      therapist_intervention: [
        "我帮你排除一些，看剩下的",
        "去掉了一些，从剩下的里面选",
        "选项少了，再看看",
        "变灰的不是，看看其他的",
      ],
      final_skip: ["这个有点难，我们看下一个", "没关系，换下一个", "先跳过，继续吧", "这题不好选，往下走吧"],
    },
    speech: {
      gentle_prompt: ["看一看，试着说出来", "慢慢想，想到就说", "不用说得完美，试试看", "先看清楚，再开口"],
      auto_hint: ["听听第一个字的音", "跟着提示说说看", "先说第一个字", "有提示了，试着接下去"],
      therapist_intervention: [
        "跟我一起说：{firstSound}...",
        "我们一起来说：{firstSound}...",
        "听我说一遍，再跟着说",
        "我先说，你跟着说",
      ],
      final_skip: [
        "这个有点难，我们看下一个",
        "没关系，换一个说",
        "先放一放，继续下一个",
        "这个不好说，往下走吧",
      ],
    },
    reading: {
      gentle_prompt: ["一个字一个字地读", "慢慢读，不着急", "用手指着，逐字看", "先看清楚每个字"],
      auto_hint: ["看看字形和偏旁", "注意它的偏旁", "偏旁能提示意思", "从字的样子想一想"],
      therapist_intervention: [
        "我读给你听，你再选",
        "听我读一遍，再选选看",
        "我来读，你来选",
        "先听我读，再找答案",
      ],
      final_skip: [
        "这个字有点难，我们看下一个",
        "没关系，看下一个字",
        "这个字先放一放",
        "难的字不着急，继续吧",
      ],
    },
    writing: {
      gentle_prompt: ["慢慢写，一笔一笔来", "不着急，写好一笔再写下一笔", "先想好，再下笔", "写慢一点没关系"],
      auto_hint: ["想想这个字的结构", "想一想，先写哪一笔？", "是左右还是上下？想想看", "回想一下笔顺"],
      therapist_intervention: [
        "看看上面，先写第一个字",
        "先写第一个字就好",
        "从第一个字开始，慢慢写",
        "写出第一个字，就是好的开始",
      ],
      final_skip: [
        "这个字有点难，我们看下一个",
        "没关系，换一个字写",
        "先放一放，下次再写",
        "难写的字慢慢练，继续吧",
      ],
    },
    repetition: {
      gentle_prompt: ["先听清楚，再跟我说", "听完慢慢说", "不着急，听好了再说", "跟着声音说一遍"],
      auto_hint: ["听听每个字的音", "一个字一个字地听", "先记住开头几个字", "听清楚，再一个一个说"],
      therapist_intervention: [
        "我慢慢说，你跟着我：{firstSound}...",
        "我一个字一个字地说",
        "听我慢慢说一遍",
        "我说一个字，你跟一个字",
      ],
      final_skip: [
        "这个有点长，我们听下一个",
        "没关系，换下一个",
        "长的慢慢练，继续吧",
        "先放一放，听下一个",
      ],
    },
  },
  cantonese: {
    selection: {
      gentle_prompt: ["每個選項都睇下", "慢慢睇，一個一個嚟", "睇晒啲選項先", "唔使急，逐個睇"],
      auto_hint: [
        "睇下提示，佢屬於邊一類？",
        "諗下佢係邊類嘢",
        "睇咗提示先，再諗下佢係邊種",
        "由種類開始諗，會易啲",
      ],
      therapist_intervention: [
        "我幫你排除咗一啲，睇下剩低嘅",
        "拎走咗一啲，喺剩低嗰啲度揀",
        "選項少咗，再睇下",
        "變灰咗嘅唔係，睇下其他",
      ],
      final_skip: [
        "呢個有啲難，我哋睇下一個",
        "唔緊要，轉下一個",
        "跳過先，繼續啦",
        "呢題唔易揀，繼續落去啦",
      ],
    },
    speech: {
      gentle_prompt: ["睇下，試下講出嚟", "慢慢諗，諗到就講", "唔使講到十足，試下先", "睇清楚先，再開口"],
      auto_hint: ["聽下第一個字點讀", "跟住提示講下", "講第一個字先", "有提示喇，試下接落去"],
      therapist_intervention: [
        "跟我一齊講：{firstSound}...",
        "我哋一齊嚟講：{firstSound}...",
        "聽我講一次，再跟住講",
        "我講先，你跟住講",
      ],
      final_skip: [
        "呢個有啲難，我哋睇下一個",
        "唔緊要，講過第個",
        "擺低先，繼續下一個",
        "呢個唔易講，繼續落去啦",
      ],
    },
    reading: {
      gentle_prompt: ["一個字一個字咁讀", "慢慢讀，唔使急", "用手指指住，逐個字睇", "睇清楚每個字先"],
      auto_hint: ["睇下個字形同部首", "留意下佢嘅部首", "部首可以提示個意思", "睇住個字嘅樣諗下"],
      therapist_intervention: [
        "我讀畀你聽，你再揀",
        "聽我讀一次，再揀下",
        "我嚟讀，你嚟揀",
        "聽我讀先，再搵答案",
      ],
      final_skip: [
        "呢個字有啲難，我哋睇下一個",
        "唔緊要，睇下一個字",
        "呢個字擺低先",
        "難嘅字唔使急，繼續啦",
      ],
    },
    writing: {
      gentle_prompt: ["慢慢寫，一筆一筆嚟", "唔使急，寫好一筆再寫下一筆", "諗好先落筆", "寫慢啲都得"],
      auto_hint: ["諗下呢個字嘅結構", "諗下先寫邊一筆？", "係左右定係上下？諗下", "諗返下個筆順"],
      therapist_intervention: [
        "睇下上面，寫第一個字先",
        "寫第一個字先就得喇",
        "由第一個字開始，慢慢寫",
        "寫到第一個字，已經係個好開始",
      ],
      final_skip: [
        "呢個字有啲難，我哋睇下一個",
        "唔緊要，寫過第個字",
        "擺低先，下次再寫",
        "難寫嘅字慢慢練，繼續啦",
      ],
    },
    repetition: {
      gentle_prompt: ["聽清楚先，再跟我講", "聽完慢慢講", "唔使急，聽好先講", "跟住把聲講一次"],
      auto_hint: ["聽下每個字嘅音", "一個字一個字咁聽", "記住開頭幾個字先", "聽清楚，再逐個字講"],
      therapist_intervention: [
        "我慢慢講，你跟住我：{firstSound}...",
        "我逐個字講",
        "聽我慢慢講一次",
        "我講一個字，你跟一個字",
      ],
      final_skip: ["呢個有啲長，我哋聽下一個", "唔緊要，轉下一個", "長嘅慢慢練，繼續啦", "擺低先，聽下一個"],
    },
  },
};
