import { type ReactNode, useContext, useEffect, useState } from "react";
import { isAndroidApp } from "@/core/native";
import { hasValidPrivacyConsent } from "./privacy/consentRecord";
import { UpdateContext, UpdateGateSignalContext } from "./updates/contexts";
import { usePhonePart } from "./usePhonePart";

type Gate = { children: ReactNode };

/** Holds the application back until the user has agreed to the current legal documents. */
export function PrivacyGate({ children }: Gate) {
  const [hasAgreed, setAgreed] = useState(hasValidPrivacyConsent);
  return hasAgreed ? children : <ConsentQuestion onAccept={() => setAgreed(true)} />;
}

const loadPrivacyConsent = () => import("./privacy/PrivacyConsent").then((module) => module.PrivacyConsent);

function ConsentQuestion({ onAccept }: { onAccept: () => void }) {
  const PrivacyConsent = usePhonePart(loadPrivacyConsent, CannotAsk);
  return PrivacyConsent ? <PrivacyConsent onAccept={onAccept} /> : <Loading />;
}

const CannotAsk = () => (
  <main role="alert" className="grid min-h-screen place-items-center p-6 text-center">
    应用未能打开。请关闭后重新打开。
  </main>
);

const Loading = () => <main className="grid min-h-screen place-items-center">正在加载应用…</main>;

/** Android alone lets an application update itself, and not every operator publishes updates. */
const canUpdate = () => Boolean(import.meta.env.VITE_UPDATE_ORIGIN) && isAndroidApp();

/** Holds the application back while a required update waits. */
export function UpdateGate({ children }: Gate) {
  const [isActive] = useState(canUpdate);
  return isActive ? <ActiveUpdateGate>{children}</ActiveUpdateGate> : children;
}

const loadUpdateGate = () => import("./updates").then((module) => module.PhoneUpdateGate);

function ActiveUpdateGate({ children }: Gate) {
  const PhoneUpdateGate = usePhonePart(loadUpdateGate, OpenGate);
  return PhoneUpdateGate ? <PhoneUpdateGate>{children}</PhoneUpdateGate> : <Loading />;
}

/** Nobody is kept from practising because updates can't be looked for. */
const OpenGate = ({ children }: Gate) => children;

/** Tells the update gate that the home page is on screen, where a required update may interrupt. */
export function useUpdateGateDashboardSignal(isDashboardShown: boolean): void {
  const signal = useContext(UpdateGateSignalContext);
  useEffect(() => signal(isDashboardShown), [signal, isDashboardShown]);
}

type EntryLook = { compact?: boolean; traditional?: boolean };

/** Shows the installed version; only the phone app has one. */
export function AppUpdateEntry(look: EntryLook) {
  const hasUpdates = useContext(UpdateContext) !== undefined;
  return hasUpdates && <ActiveUpdateEntry {...look} />;
}

const loadUpdateEntry = () => import("./updates").then((module) => module.UpdateEntry);

function ActiveUpdateEntry(look: EntryLook) {
  const UpdateEntry = usePhonePart(loadUpdateEntry, Nothing);
  return UpdateEntry && <UpdateEntry {...look} />;
}

const Nothing = () => null;
