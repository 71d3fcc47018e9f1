/*
 * Lines that go with an item's waiting time, as plain data with no logic of its own. One general
 * table is keyed by stage; the other is keyed by task type first and then by the same stages. Each
 * row given to wordings holds a Mandarin text, a Cantonese text and the name of a claim, and a row
 * fits only where its claim is true. All rows for selection carry a claim, so where that claim
 * fails no task line is left and the general table is needed; there each stage has rows marked
 * "nothing".
 */
import type { GEFTaskType } from "../types";
import { type Wordings, wordings } from "./wordings";

/** Three stages of the item timer, and the line for an item that timed out. */
export type GEFCompanionStage = "gentle_prompt" | "auto_hint" | "therapist_intervention" | "final_skip";

/**
 * All four stages are required, so a new stage or task type doesn't compile until its lines exist.
 * The task table has four rows a stage, the general table five. Claims belong to rows, not to
 * stages: speech has three auto_hint rows that claim "beginning_told" and one marked "nothing", so
 * one line remains when no beginning was told. Reading has no row marked "nothing" in any stage.
 * "{firstSound}" occurs in three rows, all under therapist_intervention: two for speech and one
 * for repetition.
 */
type Stages = Readonly<Record<GEFCompanionStage, Wordings>>;

/** For pages that name no task type, and for where no line of the task is true. */
export const COMPANION_PHRASES: Stages = {
  gentle_prompt: wordings(
    ["慢慢来，不着急", "慢慢嚟，唔使急", "nothing"],
    ["想好了再回答", "諗好先答", "asks"],
    ["不用赶，慢慢想", "唔使趕，慢慢諗", "nothing"],
    ["我在这里，慢慢来", "我喺度，慢慢嚟", "nothing"],
    ["先看一看，再想一想", "睇下先，再諗下", "nothing"],
  ),
  auto_hint: wordings(
    ["我来给你一个提示", "我畀個提示你", "nothing"],
    ["看看这个提示", "睇下呢個提示", "nothing"],
    ["这里有个小提示", "呢度有個小提示", "nothing"],
    ["提示来了，再想想", "提示嚟喇，再諗下", "nothing"],
    ["听听提示，会容易一些", "聽下提示，會易啲", "nothing"],
  ),
  therapist_intervention: wordings(
    ["我来帮帮你", "我嚟幫下你", "nothing"],
    ["我们一起来", "我哋一齊嚟", "nothing"],
    ["我陪你一起做", "我陪你一齊做", "nothing"],
    ["别担心，我来帮忙", "唔使擔心，我嚟幫手", "nothing"],
    ["一起试试看", "一齊試下", "nothing"],
  ),
  final_skip: wordings(
    ["这个有点难，没关系，我们看下一个", "呢個有啲難，唔緊要，我哋睇下一個", "nothing"],
    ["先放一放，看下一个", "擺低先，睇下一個", "nothing"],
    ["没关系，我们继续", "唔緊要，我哋繼續", "nothing"],
    ["这个以后再练，往下走吧", "呢個遲啲再練，繼續落去啦", "nothing"],
    ["不要紧，换一个试试", "冇問題，轉過第個試下", "nothing"],
  ),
};

/** "{firstSound}" only ends a line, as "：{firstSound}...": without a first sound that ending is dropped. */
export const TASK_COMPANION_PHRASES: Readonly<Record<GEFTaskType, Stages>> = {
  selection: {
    gentle_prompt: wordings(
      ["每个选项都看一看", "每個選項都睇下", "choice"],
      ["慢慢看，一个一个来", "慢慢睇，一個一個嚟", "choice"],
      ["先把选项都看一遍", "睇晒啲選項先", "choice"],
      ["不着急，逐个看看", "唔使急，逐個睇", "choice"],
    ),
    auto_hint: wordings(
      ["看看提示，它属于哪一类？", "睇下提示，佢屬於邊一類？", "kind_told"],
      ["想想它是哪一类的", "諗下佢係邊類嘢", "kind_told"],
      ["先看提示，再想它的种类", "睇咗提示先，再諗下佢係邊種", "kind_told"],
      ["从种类想起，会容易一些", "由種類開始諗，會易啲", "kind_told"],
    ),
    therapist_intervention: wordings(
      ["我帮你排除一些，看剩下的", "我幫你排除咗一啲，睇下剩低嘅", "choice"],
      ["去掉了一些，从剩下的里面选", "拎走咗一啲，喺剩低嗰啲度揀", "choice"],
      ["选项少了，再看看", "選項少咗，再睇下", "choice"],
      ["变灰的不是，看看其他的", "變灰咗嘅唔係，睇下其他", "choice"],
    ),
    final_skip: wordings(
      ["这个有点难，我们看下一个", "呢個有啲難，我哋睇下一個", "choice"],
      ["没关系，换下一个", "唔緊要，轉下一個", "choice"],
      ["先跳过，继续吧", "跳過先，繼續啦", "choice"],
      ["这题不好选，往下走吧", "呢題唔易揀，繼續落去啦", "choice"],
    ),
  },
  speech: {
    gentle_prompt: wordings(
      ["看一看，试着说出来", "睇下，試下講出嚟", "nothing"],
      ["慢慢想，想到就说", "慢慢諗，諗到就講", "own_words"],
      ["不用说得完美，试试看", "唔使講到十足，試下先", "nothing"],
      ["先看清楚，再开口", "睇清楚先，再開口", "nothing"],
    ),
    auto_hint: wordings(
      ["听听第一个字的音", "聽下第一個字點讀", "beginning_told"],
      ["跟着提示说说看", "跟住提示講下", "nothing"],
      ["先说第一个字", "講第一個字先", "beginning_told"],
      ["有提示了，试着接下去", "有提示喇，試下接落去", "beginning_told"],
    ),
    therapist_intervention: wordings(
      ["跟我一起说：{firstSound}...", "跟我一齊講：{firstSound}...", "nothing"],
      ["我们一起来说：{firstSound}...", "我哋一齊嚟講：{firstSound}...", "nothing"],
      ["听我说一遍，再跟着说", "聽我講一次，再跟住講", "nothing"],
      ["我先说，你跟着说", "我講先，你跟住講", "nothing"],
    ),
    final_skip: wordings(
      ["这个有点难，我们看下一个", "呢個有啲難，我哋睇下一個", "nothing"],
      ["没关系，换一个说", "唔緊要，講過第個", "nothing"],
      ["先放一放，继续下一个", "擺低先，繼續下一個", "nothing"],
      ["这个不好说，往下走吧", "呢個唔易講，繼續落去啦", "nothing"],
    ),
  },
  reading: {
    gentle_prompt: wordings(
      ["一个字一个字地读", "一個字一個字咁讀", "one_word"],
      ["慢慢读，不着急", "慢慢讀，唔使急", "one_word"],
      ["用手指着，逐字看", "用手指指住，逐個字睇", "one_word"],
      ["先看清楚每个字", "睇清楚每個字先", "one_word"],
    ),
    auto_hint: wordings(
      ["看看字形和偏旁", "睇下個字形同部首", "one_word"],
      ["注意它的偏旁", "留意下佢嘅部首", "one_word"],
      ["偏旁能提示意思", "部首可以提示個意思", "one_word"],
      ["从字的样子想一想", "睇住個字嘅樣諗下", "one_word"],
    ),
    therapist_intervention: wordings(
      ["我读给你听，你再选", "我讀畀你聽，你再揀", "one_word"],
      ["听我读一遍，再选选看", "聽我讀一次，再揀下", "one_word"],
      ["我来读，你来选", "我嚟讀，你嚟揀", "one_word"],
      ["先听我读，再找答案", "聽我讀先，再搵答案", "one_word"],
    ),
    final_skip: wordings(
      ["这个字有点难，我们看下一个", "呢個字有啲難，我哋睇下一個", "one_word"],
      ["没关系，看下一个字", "唔緊要，睇下一個字", "one_word"],
      ["这个字先放一放", "呢個字擺低先", "one_word"],
      ["难的字不着急，继续吧", "難嘅字唔使急，繼續啦", "one_word"],
    ),
  },
  writing: {
    gentle_prompt: wordings(
      ["慢慢写，一笔一笔来", "慢慢寫，一筆一筆嚟", "one_word"],
      ["不着急，写好一笔再写下一笔", "唔使急，寫好一筆再寫下一筆", "one_word"],
      ["先想好，再下笔", "諗好先落筆", "one_word"],
      ["写慢一点没关系", "寫慢啲都得", "one_word"],
    ),
    auto_hint: wordings(
      ["想想这个字的结构", "諗下呢個字嘅結構", "one_word"],
      ["想一想，先写哪一笔？", "諗下先寫邊一筆？", "one_word"],
      ["是左右还是上下？想想看", "係左右定係上下？諗下", "one_word"],
      ["回想一下笔顺", "諗返下個筆順", "one_word"],
    ),
    therapist_intervention: wordings(
      ["看看上面，先写第一个字", "睇下上面，寫第一個字先", "nothing"],
      ["先写第一个字就好", "寫第一個字先就得喇", "nothing"],
      ["从第一个字开始，慢慢写", "由第一個字開始，慢慢寫", "nothing"],
      ["写出第一个字，就是好的开始", "寫到第一個字，已經係個好開始", "nothing"],
    ),
    final_skip: wordings(
      ["这个字有点难，我们看下一个", "呢個字有啲難，我哋睇下一個", "one_word"],
      ["没关系，换一个字写", "唔緊要，寫過第個字", "one_word"],
      ["先放一放，下次再写", "擺低先，下次再寫", "one_word"],
      ["难写的字慢慢练，继续吧", "難寫嘅字慢慢練，繼續啦", "one_word"],
    ),
  },
  repetition: {
    gentle_prompt: wordings(
      ["先听清楚，再跟我说", "聽清楚先，再跟我講", "nothing"],
      ["听完慢慢说", "聽完慢慢講", "nothing"],
      ["不着急，听好了再说", "唔使急，聽好先講", "nothing"],
      ["跟着声音说一遍", "跟住把聲講一次", "nothing"],
    ),
    auto_hint: wordings(
      ["听听每个字的音", "聽下每個字嘅音", "beginning_told"],
      ["一个字一个字地听", "一個字一個字咁聽", "beginning_told"],
      ["先记住开头几个字", "記住開頭幾個字先", "beginning_told"],
      ["听清楚，再一个一个说", "聽清楚，再逐個字講", "beginning_told"],
    ),
    therapist_intervention: wordings(
      ["我慢慢说，你跟着我：{firstSound}...", "我慢慢講，你跟住我：{firstSound}...", "nothing"],
      ["我一个字一个字地说", "我逐個字講", "nothing"],
      ["听我慢慢说一遍", "聽我慢慢講一次", "nothing"],
      ["我说一个字，你跟一个字", "我講一個字，你跟一個字", "nothing"],
    ),
    final_skip: wordings(
      ["这个有点长，我们听下一个", "呢個有啲長，我哋聽下一個", "nothing"],
      ["没关系，换下一个", "唔緊要，轉下一個", "nothing"],
      ["长的慢慢练，继续吧", "長嘅慢慢練，繼續啦", "nothing"],
      ["先放一放，听下一个", "擺低先，聽下一個", "nothing"],
    ),
  },
};
