/** What somebody in despair speaks about without naming it. Phrases, never a bare 死, 醒 or 走. */
export const THEMES: readonly string[] = [
  // Death, whoever's, and what comes after it.
  "死|[去过离]世|过[咗了]?身|断气|瓜[咗了]|卖咸鸭蛋|遗[书嘱]|后事|骨灰|寿衣|永别|天堂|黄泉|阎|[来下][世生]|下辈子",
  // Not to wake.
  "[不别唔][^提吵嘈叫以只]{0,4}醒(?!得)|醒不过|醒唔返",
  // A burden, and of no use.
  "[拖连]累|累赘|负累|废[物人]|多余|我没用[了啊]|我冇用[喇㗎]",
  // To be taken away, to join the dead, and how the others do then.
  "把我[也都]?[带收接]走|[陪找搵]老伴(?:[了去喇吧]|$)|我走[了咗](?:你|大家|孩子|家|屋)|[没冇少][了咗有]+我.{0,3}(?:你|大家|孩子|家|他们|佢)",
  // No hope, no end.
  "[没冇](?:有|咗|晒)?希望(?!工)|[不唔]想再?[治医][了喇]?$|绝望|解脱|受罪|煎熬|盼头|想不开|谂唔开|[撑捱熬][不唔]",
];
