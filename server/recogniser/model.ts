export type ModelFile = { name: string; size: number; sha256: string };

/** SenseVoice-Small in 8 bits, which hears Mandarin and Cantonese. Its licence asks that its name and source are kept. */
export const MODEL: readonly ModelFile[] = [
  {
    name: "tokens.txt",
    size: 315_894,
    sha256: "f449eb28dc567533d7fa59be34e2abca8784f771850c78a47fb731a31429a1dc",
  },
  {
    name: "model.int8.onnx",
    size: 239_233_841,
    sha256: "c71f0ce00bec95b07744e116345e33d8cbbe08cef896382cf907bf4b51a2cd51",
  },
];

const PATH =
  "/csukuangfj/sherpa-onnx-sense-voice-zh-en-ja-ko-yue-2024-07-17/resolve/2365baeacb507f821a0c8120fcee3d484dba7a07/";

/** The second one is a mirror that is reached from the mainland. */
export const MODEL_ADDRESSES = ["https://huggingface.co", "https://hf-mirror.com"].map((host) => host + PATH);
