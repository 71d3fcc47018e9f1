import { useCallback, useEffect, useState } from "react";
import {
  createFamilyRegistrationCode,
  type FamilyRegistrationCode,
  listFamilyRegistrationCodes,
} from "@/core";
import { shellText } from "./shellTexts";

const messageOf = (error: unknown, fallback: string): string =>
  (error instanceof Error && error.message) || fallback;

/** The codes with which a learner invites family members. `learnerId` is null for everybody else. */
export function useFamilyCodes(learnerId: string | null, isCantonese: boolean) {
  const [codes, setCodes] = useState<readonly FamilyRegistrationCode[]>([]);
  const [isGenerating, setGenerating] = useState(false);
  const [error, setError] = useState("");
  const [notice, setNotice] = useState("");

  const reload = useCallback(async () => {
    if (!learnerId) return setCodes([]);
    try {
      setCodes(await listFamilyRegistrationCodes(learnerId));
    } catch (failure) {
      setError(messageOf(failure, shellText("familyCodesUnread")));
    }
  }, [learnerId]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the messages follow the language
  useEffect(() => void reload(), [reload, isCantonese]);

  async function generate() {
    if (!learnerId) return;
    setGenerating(true);
    setError("");
    setNotice("");
    try {
      const made = await createFamilyRegistrationCode(learnerId);
      setCodes((known) => [made, ...known.filter(({ codeId }) => codeId !== made.codeId)]);
      setNotice(shellText("familyCodeMade"));
    } catch (failure) {
      setError(messageOf(failure, shellText("familyCodeNotMade")));
    }
    setGenerating(false);
  }

  async function copy(code: string) {
    try {
      await navigator.clipboard.writeText(code);
      setNotice(shellText("familyCodeCopied"));
    } catch {
      // The code stays on screen to be written down.
    }
  }

  return { codes, isGenerating, error, notice, reload, generate, copy };
}
