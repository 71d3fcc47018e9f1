/*
 * Reads a learner's codes when the learner or the language changes, and lets the caller make and
 * copy codes. Loading, making and copying report through the same few states, which the hook
 * returns along with its two actions.
 */
import { useEffect, useState } from "react";
import {
  createFamilyRegistrationCode,
  errorMessage,
  type FamilyRegistrationCode,
  followServer,
  listFamilyRegistrationCodes,
} from "@/core";
import { shellText } from "./shellTexts";

/** The codes with which a learner invites family members. `learnerId` is null for everybody else. */
export function useFamilyCodes(learnerId: string | null, isCantonese: boolean) {
  const [codes, setCodes] = useState<readonly FamilyRegistrationCode[]>([]);
  const [isGenerating, setGenerating] = useState(false);
  const [error, setError] = useState("");
  const [notice, setNotice] = useState("");

  // biome-ignore lint/correctness/useExhaustiveDependencies: the messages follow the language
  useEffect(() => {
    if (!learnerId) return;
    // Turned off by the cleanup, so that a late answer for an earlier learner can't overwrite the
    // list or the error of the present one.
    let isCurrent = true;
    listFamilyRegistrationCodes(learnerId).then(
      (list) => isCurrent && setCodes(list),
      (failure) => isCurrent && setError(errorMessage(failure, shellText("familyCodesUnread"))),
    );
    return () => {
      isCurrent = false;
    };
  }, [learnerId, isCantonese]);

  async function generate() {
    if (!learnerId) return;
    setGenerating(true);
    setError("");
    setNotice("");
    const explain = followServer();
    try {
      const made = await createFamilyRegistrationCode(learnerId);
      // The new code goes first and replaces an entry with the same id: making B when A and B are
      // known gives B, A.
      setCodes((known) => [made, ...known.filter(({ codeId }) => codeId !== made.codeId)]);
      setNotice(shellText("familyCodeMade"));
    } catch (failure) {
      setError(explain(errorMessage(failure, shellText("familyCodeNotMade"))));
    }
    // Reached after a failure as well, since the catch above doesn't throw again.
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

  return { codes, isGenerating, error, notice, generate, copy };
}
