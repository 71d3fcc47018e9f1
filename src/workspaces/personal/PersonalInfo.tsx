/*
 * Holds the page's one center, a store outside React, and redraws the page whenever that store
 * changes. On mounting it opens the center and listens for sign-outs and history changes; on
 * unmounting it stops listening. Messages from the state appear as banners on top, and below them
 * come the tabs for a user or the card for a guest.
 */
import { useEffect, useState, useSyncExternalStore } from "react";
import { HISTORY_CHANGED_EVENT, useLanguage } from "@/core";
import { Banner, Button, useRetries, useStep, useUnsaved } from "@/core/ui";
import { hasSignUpDetails } from "../signUp";
import { inReadersWords } from "./accountMessages";
import { centerText } from "./centerTexts";
import { GuestCard } from "./GuestCard";
import { PersonalTabs } from "./PersonalTabs";
import { createPersonalCenter } from "./personalCenter";
import { useFocusWhenNew } from "./useFocusWhenNew";

/** The personal center: the way in for guests, profile and records for everybody else. */
export default function PersonalInfo() {
  // The function is passed uncalled, so React creates the center for the first render and keeps it
  // for as long as the page is mounted.
  const [center] = useState(createPersonalCenter);
  const { strings } = useLanguage();
  // The tabs and cards read center.getState() while rendering and don't subscribe themselves; this
  // subscription is what redraws them. React compares snapshots by identity, so getState must
  // return the same object until something changes.
  const state = useSyncExternalStore(center.subscribe, center.getState);
  const { user, mode, error, success, warning, needsSignIn } = state;
  // The watched value is the user's id or, for a guest, the mode, so it changes at sign-in, at
  // sign-out and between the guest's forms.
  const page = useFocusWhenNew<HTMLDivElement>(user?.id ?? mode);

  useStep(!user && mode !== "LOGIN", () => center.switchMode("LOGIN"));
  const isSigningUp = !user && hasSignUpDetails(state.forms.account);
  useUnsaved(isSigningUp, centerText("signUpUnsaved"));
  // One unread list is enough to ask for retries, and each retry is the same center.open that the
  // effect below starts with.
  useRetries(state.isHistoryUnread || state.areRecordsUnread, center.open);
  useEffect(() => {
    void center.open();
    window.addEventListener("auth-state-changed", center.followSignOut);
    // Another tab's sign-out.
    window.addEventListener("storage", center.followSignOut);
    // The center's functions are handed over detached, so they must work without `this`. Removing
    // them needs the very same references, which is why no arrow functions are wrapped around them
    // here.
    window.addEventListener(HISTORY_CHANGED_EVENT, center.loadPersonalHistory);
    return () => {
      window.removeEventListener("auth-state-changed", center.followSignOut);
      window.removeEventListener("storage", center.followSignOut);
      window.removeEventListener(HISTORY_CHANGED_EVENT, center.loadPersonalHistory);
    };
  }, [center]);

  return (
    <div ref={page} tabIndex={-1} className="px-4 pt-6 pb-6 outline-none md:px-11 md:pt-10 md:pb-10">
      {error && (
        <Banner meaning="wrong" onClose={() => center.set({ error: "" })}>
          {inReadersWords(error)}
        </Banner>
      )}
      {success && (
        <Banner meaning="correct" onClose={() => center.set({ success: "" })}>
          {inReadersWords(success)}
        </Banner>
      )}
      {warning && (
        <Banner meaning="almost" onClose={() => center.set({ warning: "", needsSignIn: false })}>
          {warning}
          {needsSignIn && (
            <Button look="quiet" size="compact" wide onClick={center.signOutPersonalCenter} className="mt-2">
              {strings.reloginToSync}
            </Button>
          )}
        </Banner>
      )}
      {user ? <PersonalTabs center={center} /> : <GuestCard center={center} />}
    </div>
  );
}
