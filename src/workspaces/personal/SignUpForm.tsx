/*
 * Draws the sign-up form on top of the center's `account` form and keeps no state of its own. Each
 * component reads `center.getState()` while it renders, and input goes back through the center, so
 * a change in the store shows once these components are rendered again. The family code steers the
 * layout: any text in it takes the guide's part away, and certain beginnings add a status line.
 * The consents come last, because the button that sends the form sits beneath them and depends on
 * them.
 */
import { Check } from "lucide-react";
import { PASSWORD_MIN_LENGTH, useLanguage } from "@/core";
import { ConsentDocument } from "@/core/legal";
import { Button, Field } from "@/core/ui";
import { ConsentBoxes, SignUpButton } from "../signUp";
import { CONSENTS_MISSING, centerText } from "./centerTexts";
import { bindForm, GenderField, UsernameField } from "./formParts";
import type { PersonalCenter } from "./personalCenter";

type CenterProps = { center: PersonalCenter };

export function SignUpForm({ center }: CenterProps) {
  const { strings } = useLanguage();
  // Two checks hang on this value, and they differ. With "F" typed, the guide's field is already
  // gone, since any non-empty text hides it, but no status line shows. With "FC" the line appears
  // as well. Only the beginning is compared, so the line doesn't tell whether such a code exists.
  const { familyCode } = center.getState().forms.account;
  // `field(name)` gives the props that tie an input to its entry in the form. Where a field needs
  // a handler of its own, as the family code does, `onChange` must stand after the spread: in JSX
  // the later prop wins, and the other way round a handler from the spread would replace it.
  const field = bindForm(center, "account");
  return (
    <>
      <UsernameField center={center} form="account" />
      <div className="grid gap-1.5">
        <Field
          label={centerText("familyCode")}
          note={centerText("familyCodeHelp")}
          autoComplete="off"
          {...field("familyCode")}
          onChange={(event) => center.changeFamilyCode(event.target.value)}
        />
        {familyCode.startsWith("FC") && (
          <p role="status" className="font-bold text-correct">
            {centerText("joinsAsFamily")}
          </p>
        )}
      </div>
      <Field
        label={strings.realNameLabel}
        required
        autoComplete="name"
        placeholder={strings.nameLabel}
        {...field("name")}
      />
      <div className="grid grid-cols-2 gap-4">
        <Field
          label={strings.ageLabel}
          required
          type="number"
          inputMode="numeric"
          min={1}
          max={120}
          step={1}
          {...field("age")}
        />
        <GenderField center={center} form="account" required />
      </div>
      <Field
        label={strings.idNumberLabel}
        required
        autoComplete="off"
        autoCapitalize="none"
        placeholder={strings.idNumberHelp}
        note={centerText("securityCodeNote")}
        {...field("idNumber")}
      />
      <Field
        label={`${strings.educationYearsLabel} (${strings.yearSuffix})`}
        required
        type="number"
        inputMode="numeric"
        min={0}
        placeholder={strings.educationHelp}
        {...field("educationYears")}
      />
      {!familyCode && <GuideNumber center={center} />}
      <Field
        label={strings.passwordLabel}
        required
        type="password"
        autoComplete="new-password"
        minLength={PASSWORD_MIN_LENGTH}
        note={strings.passwordMinLength}
        {...field("password")}
      />
      <Field
        label={centerText("passwordAgain")}
        required
        type="password"
        autoComplete="new-password"
        minLength={PASSWORD_MIN_LENGTH}
        placeholder={centerText("passwordAgainHelp")}
        {...field("passwordAgain")}
      />
      <Consents center={center} />
    </>
  );
}

/** A learner may name the guide whom they already know. */
function GuideNumber({ center }: CenterProps) {
  const { strings } = useLanguage();
  // The check is a separate step from typing: the button stays disabled while the number is blank,
  // and "   " counts as blank because it is trimmed. The name shows for as long as `guide` is set
  // in the center's state, not because of what stands in the field.
  const { guide, isCheckingGuide, forms } = center.getState();
  return (
    <div className="grid gap-3">
      <Field
        label={`${strings.therapistIdLabel} (${strings.therapistIdHelp})`}
        autoComplete="off"
        placeholder="例如: TH001"
        {...bindForm(center, "account")("guideNumber")}
        onChange={(event) => center.changeGuideNumber(event.target.value)}
      />
      <Button
        look="quiet"
        size="compact"
        wide
        busy={isCheckingGuide}
        disabled={!forms.account.guideNumber.trim()}
        onClick={center.verifyGuide}
      >
        {isCheckingGuide ? strings.verifying : strings.verify}
      </Button>
      {guide && (
        <p role="status" className="flex items-center gap-2 font-bold text-correct">
          <Check aria-label="✓" className="size-7 rounded-full bg-correct p-1 text-white" />
          {strings.therapistLabelPrefix}
          {guide.name}
        </p>
      )}
    </div>
  );
}

/**
 * `flag` names the consent that a box stands for, and `before`, `title` and `after` make up its
 * sentence, with the title as the link in the middle. `as const` keeps flags and keys as literal
 * types, so that they can be checked where they are used.
 */
const DOCUMENTS = [
  {
    flag: "serviceAgreementAccepted",
    before: "我已阅读并同意 ",
    key: "terms",
    title: "《用户协议》",
    after: "",
  },
  {
    flag: "privacyPolicyAccepted",
    before: "我已阅读并同意 ",
    key: "privacy",
    title: "《隐私政策》",
    after: "",
  },
  {
    flag: "sensitiveInfoAccepted",
    before: "我已阅读 ",
    key: "sensitive-info",
    title: "《敏感个人信息处理说明》",
    after: "，并单独同意按照说明处理我主动提交的健康背景、评估记录和语音等信息。",
  },
] as const;

/**
 * Takes `key` and `title` out for the link and passes the rest, `flag`, `before` and `after`, on
 * unchanged. This runs once when the module loads, so nothing that depends on the language of the
 * moment may go in here.
 */
const CONSENTS = DOCUMENTS.map(({ key, title, ...text }) => ({
  ...text,
  link: (sign: string) => <ConsentDocument documentKey={key} title={title} sign={sign} />,
}));

/**
 * Boxes and button get the same `consents` object from one read of the state, so they can't
 * disagree within a render. A change replaces the whole object, which is why `onChange` has to
 * deliver the full set and not just the box that was ticked.
 */
function Consents({ center }: CenterProps) {
  const { consents, isBusy } = center.getState();
  const { strings } = useLanguage();
  return (
    <>
      <ConsentBoxes
        texts={CONSENTS}
        consents={consents}
        onChange={(changed) => center.set({ consents: changed })}
      />
      <SignUpButton consents={consents} missing={CONSENTS_MISSING} busy={isBusy}>
        {strings.registerBtn}
      </SignUpButton>
    </>
  );
}
