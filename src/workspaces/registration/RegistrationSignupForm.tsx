/*
 * Draws the registration form over a store that holds its values, consents, messages and busy
 * state. Typing goes into the store through setField, a submit starts
 * submitRegistrationCenterForm, and the new state comes back through useSyncExternalStore. A
 * refusal that names a field is shown at that field, one without a field above the sign-up button.
 * After success a second button leads to returnTarget.
 */
import { ArrowLeft } from "lucide-react";
import { type ChangeEvent, type FormEvent, useEffect, useRef, useState, useSyncExternalStore } from "react";
import { PASSWORD_MIN_LENGTH } from "@/core";
import { Button, Card, ChoiceField, Field, Notice, PasswordField, useUnsaved } from "@/core/ui";
import {
  ConsentBoxes,
  type ConsentText,
  hasSignUpDetails,
  SECURITY_CODE_NOTE,
  SignUpButton,
  type SignUpFields,
} from "../signUp";
import { NoticeLink } from "./NoticeLink";
import { createRegistration } from "./registration";

/**
 * Each flag names the consent that its text stands for, and the link goes between before and
 * after. The third entry has no link: its own text says in full what is agreed to.
 */
const CONSENTS: readonly ConsentText[] = [
  {
    flag: "serviceAgreementAccepted",
    before: "我已阅读并同意",
    link: (sign) => <NoticeLink notice="service" sign={sign} />,
    after: "。",
  },
  {
    flag: "privacyPolicyAccepted",
    before: "我已阅读并同意",
    link: (sign) => <NoticeLink notice="privacy" sign={sign} />,
    after: "。",
  },
  {
    flag: "sensitiveInfoAccepted",
    before:
      "我同意为开通账号、保存个人记录和提供相关功能，处理账号安全码、年龄以及我主动提交的健康背景、练习记录、语音等信息。",
    after: "",
  },
];

export function RegistrationSignupForm({ returnTarget }: { returnTarget: string }) {
  // The initializer runs once, so one store lasts as long as the component; a new one on each
  // render would lose what was typed. React calls it without arguments, which leaves the default
  // services in place.
  const [registration] = useState(createRegistration);
  const { page, setField, submitRegistrationCenterForm } = registration;
  const { form, consents, isBusy, error, success, faultyField } = useSyncExternalStore(
    page.subscribe,
    page.getState,
  );
  // The store has one error for both places. Emptied here when a field is at fault, it doesn't
  // appear a second time above the button.
  const refusal = faultyField ? "" : error;
  useUnsaved(
    form.username !== "" || hasSignUpDetails(form),
    "注册还没有完成。\n现在离开，已经填写的内容会丢失。确定要离开吗？",
  );
  // The effect below focuses the first button in this block, so the order of drawing matters:
  // after success the return button comes before the sign-up button.
  const outcome = useRef<HTMLDivElement>(null);
  // A boolean and not the text itself, so the focus moves when an outcome appears, not when one
  // text directly replaces another.
  const hasOutcome = Boolean(success || refusal);
  useEffect(() => {
    // Sent by Enter from a field far above, the form would answer out of sight.
    if (hasOutcome) outcome.current?.querySelector("button")?.focus();
  }, [hasOutcome]);

  // Props shared by the typed fields, tied to the store by the field's name. Gender is a choice
  // whose onChange gives a value instead of an event, so it is wired up by hand.
  const field = (name: keyof SignUpFields) => ({
    required: true,
    value: form[name],
    error: faultyField === name ? error : undefined,
    onChange: (event: ChangeEvent<HTMLInputElement>) => setField({ [name]: event.target.value }),
  });
  // With noValidate on the form, required and the age limits of 1 and 120 don't hold back a
  // submit; the store does the checking. Without preventDefault the browser would load the page
  // anew and the store would be gone.
  const send = (event: FormEvent) => {
    event.preventDefault();
    void submitRegistrationCenterForm();
  };
  return (
    <Card>
      <form noValidate onSubmit={send} className="grid gap-5 md:grid-cols-2 [&>*]:min-w-0">
        <Field
          label="登录用户名"
          autoComplete="username"
          autoCapitalize="none"
          className="md:col-span-full"
          {...field("username")}
        />
        <PasswordField
          label="登录密码"
          showLabel="显示密码"
          hideLabel="隐藏密码"
          note={`密码至少 ${PASSWORD_MIN_LENGTH} 位字符。`}
          autoComplete="new-password"
          {...field("password")}
        />
        <PasswordField
          label="再输入一次密码"
          showLabel="显示确认密码"
          hideLabel="隐藏确认密码"
          autoComplete="new-password"
          className="content-end"
          {...field("passwordAgain")}
        />
        <Field label="姓名" autoComplete="name" {...field("name")} />
        <Field label="年龄" type="number" inputMode="numeric" min={1} max={120} step={1} {...field("age")} />
        <ChoiceField
          label="性别"
          required
          value={form.gender}
          error={faultyField === "gender" ? error : undefined}
          options={[
            { value: "male", label: "男" },
            { value: "female", label: "女" },
          ]}
          onChange={(gender) => setField({ gender })}
        />
        <Field label="受教育年限" inputMode="numeric" {...field("educationYears")} />
        <Field
          label="账号安全码"
          note={SECURITY_CODE_NOTE}
          autoComplete="off"
          autoCapitalize="none"
          className="md:col-span-full"
          {...field("idNumber")}
        />
        <fieldset className="grid gap-3 md:col-span-full">
          <legend className="mb-2 text-lead font-bold">注册确认</legend>
          <p>本服务为非医疗健康练习辅助，不提供诊断、处方或治疗决策。</p>
          <p>AI 辅助内容仅作为练习参考，如有健康疑问请咨询线下专业人员。</p>
          <ConsentBoxes
            texts={CONSENTS}
            consents={consents}
            onChange={(changed) => page.set({ consents: changed })}
          />
        </fieldset>
        <div ref={outcome} className="grid gap-4 md:col-span-full">
          {refusal && <Notice meaning="wrong">{refusal}</Notice>}
          {success && (
            <>
              <Notice meaning="correct">{success}</Notice>
              <Button icon={ArrowLeft} onClick={() => window.location.assign(returnTarget)}>
                返回应用登录
              </Button>
            </>
          )}
          <SignUpButton consents={consents} missing="请先阅读并勾选注册确认事项" busy={isBusy}>
            注册
          </SignUpButton>
        </div>
      </form>
    </Card>
  );
}
