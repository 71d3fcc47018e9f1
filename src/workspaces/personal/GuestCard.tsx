/*
 * Shows the card for signing in, registering or resetting a password. The center's `mode` picks an
 * entry of MODES, which supplies the title, the fields, the links and the name of the center's
 * method to call. The card owns the form element and its submission, while the mode's component
 * only fills it. Typed values and the busy state live in the center, not here.
 */
import { KeyRound } from "lucide-react";
import type { FormEvent, ReactNode } from "react";
import { PASSWORD_MIN_LENGTH, useLanguage } from "@/core";
import { Button, Card, Field, Mark, Notice } from "@/core/ui";
import type { PersonalCenterAuthMode } from "./centerState";
import { bindForm, TextLink, UsernameField } from "./formParts";
import type { PersonalCenter } from "./personalCenter";
import { SignUpForm } from "./SignUpForm";

type CenterProps = { center: PersonalCenter };

/** Each mode of the card: its title, its form and the ways to the other modes. */
const MODES = {
  LOGIN: {
    title: "welcomeBack",
    submit: "submitPersonalLogin",
    Form: SignInForm,
    links: [
      ["forgotPwdQ", "FORGOT"],
      ["noAccountQ", "REGISTER"],
    ],
  },
  REGISTER: {
    title: "createAccount",
    submit: "submitPersonalRegistration",
    Form: SignUpForm,
    links: [["hasAccountQ", "LOGIN"]],
  },
  FORGOT: {
    title: "forgotPassword",
    submit: "submitForgotPassword",
    Form: PasswordResetForm,
    links: [["backToLogin", "LOGIN"]],
  },
} as const satisfies Record<
  PersonalCenterAuthMode,
  {
    /**
     * A key into the language's strings. `as const` keeps the literal keys, so a misspelt one
     * fails to compile where it is looked up.
     */
    title: string;
    /**
     * The name of a method, not the function itself, because MODES is built once, before any
     * center is known.
     */
    submit: keyof PersonalCenter;
    Form: (props: CenterProps) => ReactNode;
    /**
     * Pairs of a link's text key and the mode it leads to.
     */
    links: readonly (readonly [string, PersonalCenterAuthMode])[];
  }
>;

export function GuestCard({ center }: CenterProps) {
  const { strings } = useLanguage();
  const { mode } = center.getState();
  // Every mode has an entry, since the Record type above demands one for each.
  const { title, submit, Form, links } = MODES[mode];
  // As the form is `noValidate`, `required` and `minLength` don't hold a submission back:
  // incomplete input reaches the center's method as well.
  const send = (event: FormEvent) => {
    event.preventDefault();
    // Called as a member of `center`, so `this` stays bound to it. The promise isn't awaited;
    // progress shows through `isBusy`.
    void center[submit]();
  };
  return (
    <Card className="mx-auto grid max-w-lg gap-6 px-5 py-7 md:px-8">
      <header className="grid justify-items-center gap-3 text-center">
        {mode === "FORGOT" ? (
          <span className="grid size-18 place-items-center rounded-tile bg-brand-soft text-brand">
            <KeyRound aria-hidden className="size-10" />
          </span>
        ) : (
          <Mark className="size-18" />
        )}
        <div>
          <h1 className="text-title">{strings[title]}</h1>
          <p className="text-muted">
            {strings.trainingSystem} - {strings.personalCenter}
          </p>
        </div>
      </header>
      {/* The page words every fault itself, one at a time. */}
      <form noValidate onSubmit={send} className="grid gap-5">
        <Form center={center} />
      </form>
      <nav className="grid justify-items-center gap-1">
        {links.map(([text, next]) => (
          <TextLink key={next} onClick={() => center.switchMode(next)}>
            {strings[text]}
          </TextLink>
        ))}
      </nav>
    </Card>
  );
}

/**
 * Renders only fields and a button. The button is of type submit and so triggers the form that
 * GuestCard puts around it.
 */
function SignInForm({ center }: CenterProps) {
  const { strings } = useLanguage();
  // The same form name goes to `UsernameField`, so the username and the password belong to one set
  // of values.
  const field = bindForm(center, "account");
  return (
    <>
      <UsernameField center={center} form="account" />
      <Field
        label={strings.passwordLabel}
        required
        type="password"
        autoComplete="current-password"
        minLength={PASSWORD_MIN_LENGTH}
        placeholder={strings.passwordHelp}
        {...field("password")}
      />
      <Button type="submit" wide busy={center.getState().isBusy}>
        {strings.loginBtn}
      </Button>
    </>
  );
}

/**
 * Bound to "reset" instead of "account", so the username here is a separate value from the one
 * typed for signing in.
 */
function PasswordResetForm({ center }: CenterProps) {
  const { strings } = useLanguage();
  const field = bindForm(center, "reset");
  return (
    <>
      <Notice meaning="info">{strings.forgotPwdDesc}</Notice>
      <UsernameField center={center} form="reset" />
      <Field
        label={strings.idNumberLabel}
        required
        autoComplete="off"
        placeholder={strings.idNumberHelp}
        {...field("idNumber")}
      />
      <Button type="submit" wide icon={KeyRound} busy={center.getState().isBusy}>
        {strings.forgotPassword}
      </Button>
    </>
  );
}
