type Step = {
  title: string;
  /** When data leaves the application, which data, and what comes of it. */
  when: string;
  data: string;
  /** The data are, or hold, recordings of the user. */
  getsRecordings?: true;
  purpose: string;
};

export type OutsideService = Step & {
  /** Who does this step for the operator. */
  name: string;
  policyUrl: string;
};

/**
 * One row for each step in which data goes to a service behind the application; the key names its settings. `alone`: how
 * the operator's own server does it where nobody else is named.
 */
const STEPS: readonly (Step & { key: string; alone?: string })[] = [
  {
    key: "TEXT_AI",
    title: "文字 AI",
    when: "生成练习计划、练习报告、情景对话，或需要再核对一次回答时",
    data: "相关的题目、回答文字、练习成绩、评估结果、个人资料和练习背景",
    purpose: "用来写出计划、报告、对话和反馈",
  },
  {
    key: "VISION_AI",
    title: "图片与 PDF AI",
    when: "你上传图片或 PDF，或者手写作答时",
    data: "这份文件或手写图片",
    purpose: "用来读出里面的文字和与练习有关的内容",
  },
  {
    key: "SPEECH_RECOGNITION",
    title: "语音识别",
    when: "你录完一次回答后",
    data: "这段录音",
    getsRecordings: true,
    purpose: "用来把说的话变成文字",
    alone: "你录完一次回答后，这段录音会在运营者自己的服务器上变成文字，不会交给别人。",
  },
  {
    key: "PRONUNCIATION",
    title: "发音评估",
    when: "你录完需要评分的字词或句子后",
    data: "这段录音和要说的内容",
    getsRecordings: true,
    purpose: "用来给声调、声母、韵母和流畅度打分",
  },
  {
    key: "SIMILARITY",
    title: "发音相似度",
    when: "需要把你的发音与标准发音比较时",
    data: "这段录音",
    getsRecordings: true,
    purpose: "用来算出两者有多接近，不用来辨认你是谁",
  },
  {
    key: "STORAGE",
    title: "语音同步",
    when: "登录并连上网络后",
    data: "保存在本机的录音和练习数据",
    getsRecordings: true,
    purpose: "用来存到云端，换设备也能看到记录，也供改进练习和评分",
  },
  {
    key: "SPEECH_PLAYBACK",
    title: "语音播放",
    when: "应用朗读题目和反馈，而设备自带的声音不能用时",
    data: "要朗读的文字",
    purpose: "用来生成声音",
  },
];

type Environment = Readonly<Record<string, string | undefined>>;

/** What the operator's own server does, and tells nobody. */
export const describeOwnServices = (env: Environment): string[] =>
  STEPS.flatMap(({ key, title, alone }) =>
    alone && !env[`VITE_SERVICE_${key}`] ? [`${title}：${alone}`] : [],
  );

export const readOutsideServices = (env: Environment): readonly OutsideService[] =>
  STEPS.filter(({ key, alone }) => !alone || env[`VITE_SERVICE_${key}`]).map(({ key, alone, ...step }) => ({
    ...step,
    name: env[`VITE_SERVICE_${key}`] ?? "",
    policyUrl: env[`VITE_SERVICE_${key}_POLICY`] ?? "",
  }));
