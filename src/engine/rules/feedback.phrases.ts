/*
 * Holds the feedback texts by situation and finds a situation by its key. Each row given to
 * wordings has a Mandarin text, a Cantonese text and one to three claims about the answer, the
 * item or the page; "nothing" marks a row that needs none of them to be true. A directive carries
 * a feedback key from its rule to the phrase picker, along with the claims that hold for the
 * answer. Where no row of a situation fits, its "instead" names the one to draw from, so the
 * wording never has to say something untrue.
 */
import { type Wordings, wordings } from "./wordings";

/**
 * Adds a way out to a set of wordings. In the table, the situations with "instead" are exactly
 * those that have no row marked "nothing"; the others have at least one such row and so can't run
 * dry. Each "instead" leads to a situation that has none itself and does have a "nothing" row, so
 * one step is enough: partial_complete goes to model_listen, which has four. Keep this when
 * editing: removing the last "nothing" row of a situation calls for an "instead". Its type is a
 * plain string, so a misspelt key isn't caught by the compiler.
 */
interface Situation extends Wordings {
  /** The situation whose wordings are drawn where none of these is true. */
  instead?: string;
}

/**
 * What the learner reads after an answer: five wordings a situation and language, one drawn at random.
 * "{target}" stands for the item's target, "{firstChar}" for its first character.
 * Only name what every page really shows or does, and suggest nothing to eat or drink: many learners may not.
 */
export const FEEDBACK_PHRASES = {
  exact_correct: wordings(
    ["很棒！说得真好！", "好叻！講得好好！", "nothing"],
    ["说得很清楚！", "講得好清楚！", "nothing"],
    ["对，就是这个！", "啱晒，就係呢個！", "nothing"],
    ["完全正确，说得很稳！", "完全正確，講得好穩陣！", "nothing"],
    ["好极了，一听就明白！", "好嘢，一聽就明！", "nothing"],
  ),
  variant_correct: wordings(
    ["对了，说得很好！", "啱喇，講得好好！", "nothing"],
    ["没错，就是它！", "冇錯，就係佢！", "nothing"],
    ["说对了，继续保持！", "講啱咗，繼續保持！", "nothing"],
    ["对，我听得很清楚！", "啱，我聽得好清楚！", "nothing"],
    ["很好，就该这么说！", "好好，就係咁講！", "nothing"],
  ),
  dialect_correct: wordings(
    ["说对了，听着很亲切！", "講啱咗，聽落好親切！", "own_words"],
    ["对，我听懂了！", "啱，我聽得明！", "nothing"],
    ["没错，就这么说！", "冇錯，就係咁講！", "nothing"],
    ["说得好，怎么顺口怎么说！", "講得好，點順口就點講！", "own_words"],
    ["对了，说得很自然！", "啱喇，講得好自然！", "nothing"],
  ),
  fuzzy_pass: wordings(
    ["很好，意思说到了！", "好好，個意思講到喇！", "nothing"],
    ["对，我明白你说的！", "啱，我明你講咩！", "nothing"],
    ["说得不错，就是这个意思！", "講得唔錯，就係呢個意思！", "nothing"],
    ["可以，大家都听得懂！", "得喇，人人都聽得明！", "nothing"],
    ["很好，这样说就行！", "好好，咁樣講就得喇！", "nothing"],
  ),
  aphasia_pass: wordings(
    ["意思说出来了，很好！", "個意思講到出嚟喇，好好！", "nothing"],
    ["你把意思说明白了！", "你將個意思講得好明白！", "nothing"],
    ["我听懂了，就是这样！", "我聽明喇，就係咁！", "nothing"],
    ["能让人听明白，就是说得好！", "人哋聽得明，就係講得好！", "nothing"],
    ["很好，说到点子上了！", "好好，講到重點喇！", "nothing"],
  ),
  close_retry: wordings(
    ["很接近了，再试一次", "好接近喇，再試一次", "near"],
    ["差一点点，我们再来一遍", "差少少，我哋再嚟一次", "near"],
    ["快对了，再试试看", "就快啱喇，再試下", "near"],
    ["就差一点，慢慢再来一次", "差啲啲咋，慢慢再嚟一次", "near"],
    ["别急，再试一次就好", "唔使急，再試一次就得", "nothing"],
  ),
  phonemic_hint: wordings(
    ['差一点！提示：第一个字读"{firstChar}"', "差啲啲！提示：第一個字讀「{firstChar}」", "near_sound"],
    ['很接近了，开头是"{firstChar}"', "好接近喇，開頭係「{firstChar}」", "near_sound", "only_answer"],
    ['音差了一点，先说"{firstChar}"', "個音差少少，先講「{firstChar}」", "near_sound"],
    ['再试一次，从"{firstChar}"开始', "再試一次，由「{firstChar}」開始", "nothing"],
    ['慢慢来，第一个字是"{firstChar}"', "慢慢嚟，第一個字係「{firstChar}」", "only_answer"],
  ),
  category_hint: {
    instead: "model_listen",
    ...wordings(
      ["意思有点接近，再想一想", "意思有啲接近，再諗下", "own_words", "near_meaning"],
      ["不完全是这个，再想想看", "唔係完全啱，再諗多陣", "own_words", "near_meaning"],
      ["别急，再好好想一想", "唔使急，再諗清楚啲", "own_words"],
      ['再想一下，会不会是"{target}"？', "再諗下，會唔會係「{target}」？", "own_words", "only_answer"],
      [
        '有点接近，我们要说的是"{target}"',
        "有啲接近，我哋要講嘅係「{target}」",
        "own_words",
        "near_meaning",
        "only_answer",
      ],
    ),
  },
  semantic_contrast: {
    instead: "model_listen",
    ...wordings(
      ['这个是"{target}"，我们再说一次', "呢個係「{target}」，我哋再講一次", "only_answer"],
      ['有点像，不过这里说"{target}"', "有啲似，不過呢度講「{target}」", "near"],
      ['不是刚才那个，是"{target}"', "唔係頭先嗰個，係「{target}」", "only_answer"],
      ['两个容易弄混，这个是"{target}"', "兩個好易撈亂，呢個係「{target}」", "near", "only_answer"],
      ['记一下，这次是"{target}"', "記一記，今次係「{target}」", "only_answer"],
    ),
  },
  model_listen: wordings(
    ['是"{target}"，跟着说一遍', "係「{target}」，跟住講一次", "only_answer"],
    ['我们一起说："{target}"', "我哋一齊講：「{target}」", "nothing"],
    ['慢慢来，跟我说："{target}"', "慢慢嚟，跟我講：「{target}」", "nothing"],
    ['先在心里念一遍"{target}"，再说出来', "喺心入面讀一次「{target}」先，再講出嚟", "nothing"],
    ['这样说："{target}"，你来试试', "咁樣講：「{target}」，你試下", "nothing"],
  ),
  perseveration_warn: wordings(
    ['刚才那个过去了，现在说"{target}"', "頭先嗰個過咗喇，而家講「{target}」", "new_item"],
    ['这是新的一个，是"{target}"', "呢個係新嘅，係「{target}」", "new_item", "only_answer"],
    ['换一个了，这次说"{target}"', "轉咗喇，今次講「{target}」", "new_item"],
    ['先停一停，再说"{target}"', "停一停先，再講「{target}」", "nothing"],
    ['我们来说新的："{target}"', "我哋講個新嘅：「{target}」", "new_item"],
  ),
  circumlocution_focus: wordings(
    ["意思我懂了，试着用一个词说", "我明你意思，試下用一個詞講", "nothing"],
    ["说得很清楚，它叫什么？", "講得好清楚，佢叫咩名？", "nothing"],
    ["你描述得很好，再说说它的名字", "你形容得好好，再講下佢個名", "nothing"],
    ["很接近了，用一个词说出来", "好接近喇，用一個詞講出嚟", "near"],
    ["对，就是它，名字是什么？", "啱，就係佢，個名係咩？", "nothing"],
  ),
  no_response_gentle: wordings(
    ["不着急，慢慢想", "唔使急，慢慢諗", "own_words"],
    ["没关系，准备好了再说", "唔緊要，準備好先講", "nothing"],
    ["慢慢来，我等你", "慢慢嚟，我等你", "nothing"],
    ["先看一看，想好再说", "睇下先，諗好再講", "nothing"],
    ["别急，时间很充裕", "唔使趕，有大把時間", "no_hurry"],
  ),
  no_response_offer: {
    instead: "no_response_gentle",
    ...wordings(
      ["要不要听一下提示？", "要唔要聽下提示？", "hint"],
      ["需要一点提示吗？", "使唔使畀啲提示你？", "hint"],
      ["给你一个提示，好吗？", "畀個提示你，好唔好？", "hint"],
      ["听听提示再说，怎么样？", "聽下提示先再講，好嗎？", "hint"],
      ["先看看提示，再试一次？", "睇下提示先，再試一次？", "hint"],
    ),
  },
  neologism_model: wordings(
    ['应该是"{target}"，我们一起说', "應該係「{target}」，我哋一齊講", "only_answer"],
    ['一个字一个字来："{target}"', "逐個字嚟：「{target}」", "nothing"],
    ['跟我慢慢说："{target}"', "跟我慢慢講：「{target}」", "nothing"],
    ['再来一次，"{target}"，我陪你说', "再嚟一次，「{target}」，我陪你講", "nothing"],
    ['不着急，我们说"{target}"', "唔使急，我哋講「{target}」", "nothing"],
  ),
  partial_complete: {
    instead: "model_listen",
    ...wordings(
      ['开头对了，完整的是"{target}"', "開頭啱喇，完整係「{target}」", "beginning", "only_answer"],
      ['已经说出一部分了，合起来是"{target}"', "已經講到一部分，合埋係「{target}」", "part", "only_answer"],
      ['接着说完它："{target}"', "講埋佢：「{target}」", "beginning"],
      ['就差后面一点，整个是"{target}"', "差後面少少，成個係「{target}」", "beginning", "only_answer"],
      ['很好，连起来说："{target}"', "好好，連埋一齊講：「{target}」", "part", "one_breath"],
    ),
  },
  agrammatism_hint: {
    instead: "model_listen",
    ...wordings(
      ['词都对了，连起来是"{target}"', "啲詞都啱，連埋係「{target}」", "all_words", "only_answer"],
      ['顺序调一下："{target}"', "次序調一調：「{target}」", "all_words"],
      ['就差一点顺序，是"{target}"', "淨係次序差少少，係「{target}」", "all_words", "near", "only_answer"],
      [
        '意思很清楚，整句话是"{target}"',
        "意思好清楚，成句係「{target}」",
        "all_words",
        "near_meaning",
        "only_answer",
      ],
      ['词都说到了，这样排："{target}"', "啲詞都講到喇，咁樣排：「{target}」", "all_words"],
    ),
  },
  simplify_to_select: {
    instead: "neologism_model",
    ...wordings(
      ["换个方法，先选一个试试", "轉個方法，揀一個試下先", "choice"],
      ["想想有哪些可能，选一个说", "諗下有邊啲可能，揀一個講", "choice"],
      ["不用急，挑一个最像的", "唔使急，揀個最似嘅", "choice"],
      ["选一个你觉得对的，说出来", "揀一個你覺得啱嘅，講出嚟", "choice"],
      ["拿不准也没关系，先选一个", "唔肯定都唔緊要，揀一個先", "choice"],
    ),
  },
  skip_with_answer: wordings(
    ['这是"{target}"，我们继续', "呢個係「{target}」，我哋繼續", "only_answer"],
    ['答案是"{target}"，看下一个吧', "答案係「{target}」，睇下一個啦", "own_words", "only_answer"],
    ['这个是"{target}"，下次会更熟', "呢個係「{target}」，下次會熟啲", "only_answer"],
    ['记一下"{target}"，我们往下走', "記一記「{target}」，我哋繼續落去", "nothing"],
    ['看看"{target}"，没关系，继续下一个', "睇下「{target}」，唔緊要，繼續下一個", "nothing"],
  ),
  skip_encourage: wordings(
    ["这个有点难，我们看下一个", "呢個有啲難，我哋睇下一個", "nothing"],
    ["没关系，先往下走", "唔緊要，繼續落去先", "nothing"],
    ["这一个先放一放，继续吧", "呢個擺低先，繼續啦", "nothing"],
    ["你已经很努力了，换下一个", "你已經好努力喇，轉下一個", "nothing"],
    ["难的可以慢慢来，我们继续", "難嘅可以慢慢嚟，我哋繼續", "nothing"],
  ),
  rest_suggest: wordings(
    ["你做得很好，要不要休息一下？", "你做得好好，要唔要唞下？", "nothing"],
    ["练了一会儿了，歇一歇好吗？", "練咗一陣喇，唞一唞好唔好？", "nothing"],
    ["放松一下，歇一会儿再来？", "放鬆下，唞一陣再嚟？", "nothing"],
    ["辛苦了，先休息一下？", "辛苦晒，休息一陣先？", "nothing"],
    ["已经很努力了，歇一歇吧？", "已經好努力喇，唞下好嗎？", "nothing"],
  ),
  select_correct: wordings(
    ["选对了！", "揀啱咗！", "nothing"],
    ["对，就是它！", "啱，就係佢！", "one"],
    ["很好，选得准！", "好好，揀得準！", "nothing"],
    ["没错，就是这个！", "冇錯，就係呢個！", "one"],
    ["答对了，很好！", "答啱咗，好嘢！", "nothing"],
  ),
  select_wrong_hint: wordings(
    ["再看一看，不着急", "再睇下，唔使急", "nothing"],
    ["不是这个，再找找看", "唔係呢個，再搵下", "ruled_out"],
    ["差一点，再仔细看看", "差少少，再睇真啲", "near"],
    ["再想想，是哪一个？", "再諗下，係邊一個？", "one"],
    ["没关系，换一个试试", "唔緊要，試下第個", "ruled_out"],
  ),
  select_wrong_narrow: {
    instead: "select_wrong_hint",
    ...wordings(
      ["范围小了，再选一次", "範圍細咗喇，再揀一次", "ruled_out"],
      ["离答案更近了，再看看", "離答案近咗喇，再睇下", "ruled_out", "near"],
      ["刚才那个不是，看看其他的", "頭先嗰個唔係，睇下其他", "ruled_out"],
      ["剩下的不多了，再想一想", "剩低唔多喇，再諗下", "ruled_out", "few_left"],
      ["去掉刚才那个，再选选看", "唔計頭先嗰個，再揀過", "ruled_out"],
    ),
  },
  select_wrong_show: wordings(
    ["正确的已经标出来了", "啱嘅答案已經標咗出嚟", "nothing"],
    ["看一看标出来的那个", "睇下標咗出嚟嗰個", "one"],
    ["答案标好了，记一下就好", "答案標好喇，記一記就得", "nothing"],
    ["是标出来的这个，没关系", "係標咗出嚟呢個，唔緊要", "one"],
    ["看清楚答案，我们再往下走", "睇清楚答案，我哋再繼續", "nothing"],
  ),
  // Most answers are typed, and a wrong one may be another word altogether.
  writing_correct: wordings(
    ["写得很好！", "寫得好好！", "nothing"],
    ["写对了，真不错！", "寫啱咗，好嘢！", "nothing"],
    ["没错，就是这样写！", "冇錯，就係咁寫！", "nothing"],
    ["写得对，继续加油！", "寫得啱，繼續加油！", "nothing"],
    ["都写对了！", "全部寫啱晒！", "nothing"],
  ),
  writing_close: wordings(
    ["看看哪里不一样，再写一次", "睇下邊度唔同，再寫一次", "copy"],
    ["看清每一个字，再写一遍", "睇清楚每隻字，再寫一次", "copy"],
    ["不着急，慢慢再写一次", "唔使急，慢慢再寫一次", "nothing"],
    ["再想一想，重新写一次", "再諗一諗，重新寫一次", "nothing"],
    ["想好了，再写一遍", "諗好咗，再寫一次", "nothing"],
  ),
  writing_trace: {
    instead: "writing_close",
    ...wordings(
      ["照着例子再写一遍", "照住例子再寫一次", "copy"],
      ["照着样子，一个字一个字写", "照住個樣，逐隻字寫", "copy"],
      ["先看清楚，再照着写", "睇清楚先，再照住寫", "copy"],
      ["照着写，不着急", "照住寫，唔使急", "copy"],
      ["我们照着写一次", "我哋照住寫一次", "copy"],
    ),
  },
  model_look: wordings(
    ["看一看正确的写法", "睇下正確嘅寫法", "copy"],
    ["正确的是这样写的", "正確係咁樣寫嘅", "copy"],
    ["先看看样子，下次再写", "睇下個樣先，下次再寫", "nothing"],
    ["记住这个写法就好", "記住呢個寫法就得", "nothing"],
    ["看清楚它的样子，我们继续", "睇清楚個樣，我哋繼續", "nothing"],
  ),
  // Nobody has seen how it was done.
  action_complete: wordings(
    ["做完了，很好！", "做完喇，好好！", "nothing"],
    ["又完成了一个！", "又完成咗一個！", "nothing"],
    ["完成了，辛苦了！", "完成喇，辛苦晒！", "nothing"],
    ["好，这个做完了！", "好，呢個做完喇！", "nothing"],
    ["做完了，继续加油！", "做完喇，繼續加油！", "nothing"],
  ),
  action_incomplete: wordings(
    ["再来一次，慢慢做", "再嚟一次，慢慢做", "nothing"],
    ["还差一点，我们再做一遍", "仲差少少，我哋再做一次", "near"],
    ["跟着示范，再做一次", "跟住示範，再做一次", "nothing"],
    ["不着急，再试一回", "唔使急，再試一次", "nothing"],
    ["放松一下，再来一遍", "放鬆下，再嚟過", "nothing"],
  ),
  session_excellent: wordings(
    ["今天练得非常好！", "今日練得非常好！", "nothing"],
    ["表现很出色，继续保持！", "表現好出色，繼續保持！", "nothing"],
    ["差不多都答对了，真棒！", "差唔多全部答啱，好嘢！", "nothing"],
    ["状态很好，为你高兴！", "狀態好好，戥你開心！", "nothing"],
    ["练得又稳又好！", "練得又穩又好！", "nothing"],
  ),
  session_good: wordings(
    ["今天练得不错！", "今日練得唔錯！", "nothing"],
    ["大部分都答对了，很好！", "大部分都答啱，好好！", "nothing"],
    ["练得很扎实！", "練得好扎實！", "nothing"],
    ["完成得很好，继续加油！", "完成得好好，繼續加油！", "nothing"],
    ["今天很有收获！", "今日好有收穫！", "nothing"],
  ),
  session_keep_going: wordings(
    ["在进步，坚持下去", "有進步，堅持落去", "nothing"],
    ["一步一步来，会越来越好", "一步一步嚟，會越嚟越好", "nothing"],
    ["保持这个节奏，很好", "保持呢個節奏，好好", "nothing"],
    ["每天练一点，会更顺", "每日練少少，會順啲", "nothing"],
    ["今天又往前走了一步", "今日又行前咗一步", "nothing"],
  ),
  session_encourage: wordings(
    ["慢慢来，练了就有用", "慢慢嚟，有練就有用", "nothing"],
    ["今天肯练，就很难得", "今日肯練，已經好難得", "nothing"],
    ["不用着急，我们一起来", "唔使急，我哋一齊嚟", "nothing"],
    ["难的多练几次就熟了", "難嘅練多幾次就熟", "nothing"],
    ["每一次练习都算数", "每一次練習都有用", "nothing"],
  ),
  session_rest: wordings(
    ["辛苦了，先休息一下吧", "辛苦晒，休息下先啦", "nothing"],
    ["今天很努力，歇一歇吧", "今日好努力，唞下啦", "nothing"],
    ["练到这里就好，休息一下", "練到呢度就得喇，休息下", "nothing"],
    ["先放松一下，明天再练", "放鬆下先，聽日再練", "nothing"],
    ["练得够多了，好好休息", "練得夠多喇，好好休息", "nothing"],
  ),
} satisfies Record<string, Situation>;

/**
 * The exact union of the situation names. It works because the table is checked with "satisfies",
 * which keeps its literal keys; a Record<string, Situation> annotation would widen this type to
 * string, and a rule with a misspelt feedback key would then compile. Adding a situation to the
 * table extends the union by itself, while renaming one makes typed uses of the old name fail to
 * compile. The "instead" values are outside this check and have to be renamed by hand.
 */
export type GEFFeedbackKey = keyof typeof FEEDBACK_PHRASES;

/**
 * Takes any string, since "instead" is typed as one, and gives undefined for a name that isn't in
 * the table, so the caller has to handle that case. The cast only satisfies the index type and
 * checks nothing at run time. The declared return type makes "instead" readable on every
 * situation, though most don't set it: for "writing_trace" it is "writing_close", for
 * "writing_close" it is undefined. What comes back is the shared table entry, not a copy, so
 * changing it would change the texts for all later answers.
 */
export const getSituation = (key: string): Situation | undefined => FEEDBACK_PHRASES[key as GEFFeedbackKey];
