import { Check } from "lucide-react";
import { useId } from "react";
import { allLegalConsentsAccepted, PASSWORD_MIN_LENGTH, useLanguage } from "@/core";
import { LegalDocumentLink } from "@/core/legal";
import { Button, Field } from "@/core/ui";
import type { CenterState } from "./centerState";
import { centerText } from "./centerTexts";
import { bindForm, GenderField, UsernameField } from "./formParts";
import type { PersonalCenter } from "./personalCenter";
import { CONSENTS_MISSING } from "./signUpFault";

type CenterProps = { center: PersonalCenter };

export function SignUpForm({ center }: CenterProps) {
  const { strings } = useLanguage();
  const { familyCode } = center.getState().forms.account;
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
          onChange={(event) => center.setForm("account", { familyCode: event.target.value.toUpperCase() })}
        />
        {familyCode.startsWith("FC") && (
          <p role="status" className="font-bold text-correct">
            {strings.registerBtn}
            {strings.finish}：{strings.roleFamily}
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
        note={
          <span lang="zh-CN">
            请设置8-20位字母或数字，用于申请找回密码。请务必记住，且不要填写身份证号、银行卡号等真实信息。
          </span>
        }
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
        label={<span lang="zh-CN">确认密码</span>}
        required
        type="password"
        autoComplete="new-password"
        minLength={PASSWORD_MIN_LENGTH}
        placeholder="请再次输入密码"
        {...field("passwordAgain")}
      />
      <Consents center={center} />
    </>
  );
}

/** A learner may name the guide whom they already know. */
function GuideNumber({ center }: CenterProps) {
  const { strings } = useLanguage();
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

const CONSENTS = [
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

function Consents({ center }: CenterProps) {
  const { consents, isBusy } = center.getState();
  const { strings } = useLanguage();
  const reasonId = useId();
  const isComplete = allLegalConsentsAccepted(consents);
  const change = (flag: keyof CenterState["consents"], isAccepted: boolean) =>
    center.set({ consents: { ...center.getState().consents, [flag]: isAccepted } });
  return (
    <>
      <div lang="zh-CN" className="grid gap-1 rounded-control bg-paper px-4 py-2">
        {CONSENTS.map(({ flag, before, key, title, after }) => (
          <label key={flag} className="flex min-h-touch items-start gap-3 py-2.5">
            <input
              type="checkbox"
              checked={consents[flag]}
              onChange={(event) => change(flag, event.target.checked)}
              className="mt-0.5 size-7 shrink-0 accent-brand"
            />
            <span>
              {before}
              {/* The sign after the title must not open the next line. */}
              <span className="inline-block">
                <LegalDocumentLink
                  documentKey={key}
                  className="-my-3 py-3 font-bold text-brand underline underline-offset-4"
                >
                  {title}
                </LegalDocumentLink>
                {after.slice(0, 1)}
              </span>
              {after.slice(1)}
            </span>
          </label>
        ))}
      </div>
      {!isComplete && (
        <p id={reasonId} lang="zh-CN" className="text-muted">
          {CONSENTS_MISSING}
        </p>
      )}
      <Button
        type="submit"
        wide
        busy={isBusy}
        disabled={!isComplete}
        aria-describedby={isComplete ? undefined : reasonId}
      >
        {strings.registerBtn}
      </Button>
    </>
  );
}
