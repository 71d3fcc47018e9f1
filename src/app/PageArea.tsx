/*
 * Puts a page inside a boundary that shows a loading bar while its code arrives and a failure card
 * when it throws. A failure first sets off a search for a new version; the card appears only when
 * that search ends with the page still shown. PageArea gives the boundary the view as its page
 * name, so moving to another view clears the failure. Views for which renderPage gives nothing get
 * a placeholder.
 */
import { House, RotateCw } from "lucide-react";
import { Component, type ReactNode, Suspense, useEffect, useState } from "react";
import type { ViewState } from "@/core";
import { Button, StateCard } from "@/core/ui";
import { isEngineTooOld } from "./engineAge";
import { fetchNewVersion } from "./newVersion";
import { type PageActions, renderPage } from "./pages";
import { shellText } from "./shellTexts";

export function PageLoadingFallback() {
  return (
    <div role="status" aria-busy="true" aria-live="polite" className="grid place-items-center p-10">
      <span className="sr-only">{shellText("loadingPage")}</span>
      <span aria-hidden className="h-3 w-32 animate-pulse rounded-chip bg-line" />
    </div>
  );
}

/** Loads the application anew where that helps, and says otherwise that the page has failed. */
function NewVersionOr({ children }: { children: ReactNode }) {
  // True from the start, so the failure card doesn't flash up before the search has ended.
  const [isLooking, setLooking] = useState(true);
  useEffect(() => {
    // Who has gone on to another page meanwhile may practise there: that page isn't loaded anew.
    let isShown = true;
    // Passed as a function, so that it can be asked when the answer is there, not when the search
    // begins. The second check keeps the state of an unmounted search untouched.
    void fetchNewVersion(() => isShown).then(() => isShown && setLooking(false));
    return () => {
      isShown = false;
    };
  }, []);
  return isLooking ? <PageLoadingFallback /> : children;
}

interface BoundaryProps {
  /** What the boundary holds; another page gets a new chance. */
  page: string;
  /**
   * Without it the card has no button for going home, as in the boundary around the whole
   * application.
   */
  onBack?: () => void;
  children: ReactNode;
}

interface BoundaryState {
  page: string;
  /** What to do about it. */
  failure: "pageFailedAdvice" | "pageTooNew" | null;
}

/** A page that crashes or can't be loaded takes nothing else with it and shows the way on. */
export class PageBoundary extends Component<BoundaryProps, BoundaryState> {
  override state: BoundaryState = { page: this.props.page, failure: null };

  /**
   * React also calls this after a failure is set. The comparison keeps that failure while the page
   * is the same; going from STORY to LISTENING_WORD gives the new name and no failure.
   */
  static getDerivedStateFromProps({ page }: BoundaryProps, state: BoundaryState): BoundaryState | null {
    return page === state.page ? null : { page, failure: null };
  }

  /**
   * Runs while rendering and so only picks the text; the logging waits for componentDidCatch.
   */
  static getDerivedStateFromError(error: unknown): Partial<BoundaryState> {
    return { failure: isEngineTooOld(error) ? "pageTooNew" : "pageFailedAdvice" };
  }

  override componentDidCatch(error: unknown) {
    console.error(`[App] The page ${this.props.page} failed:`, error);
  }

  /**
   * The failure is cleared here too, because going back may lead to the page already shown, whose
   * name then doesn't change. An arrow function keeps "this" when the button calls it.
   */
  private goBack = () => {
    this.setState({ failure: null });
    this.props.onBack?.();
  };

  override render() {
    const { page, onBack, children } = this.props;
    const { failure } = this.state;
    if (!failure) return <Suspense fallback={<PageLoadingFallback />}>{children}</Suspense>;
    return (
      <NewVersionOr key={page}>
        <Centred>
          <StateCard
            state="failed"
            title={shellText("pageFailed")}
            action={
              <>
                <Button icon={RotateCw} wide onClick={() => window.location.reload()}>
                  {shellText("reload")}
                </Button>
                {onBack && (
                  <Button icon={House} look="quiet" wide onClick={this.goBack}>
                    {shellText("backToHome")}
                  </Button>
                )}
              </>
            }
          >
            {shellText(failure)}
          </StateCard>
        </Centred>
      </NewVersionOr>
    );
  }
}

function Centred({ children }: { children: ReactNode }) {
  return <div className="mx-auto grid max-w-xl content-center px-4 py-10">{children}</div>;
}

/**
 * The view's name goes into the text at "{view}"; it may be one long word, so the paragraph lets
 * it break anywhere.
 */
export function PagePlaceholder({ view, onBack }: { view: string; onBack(): void }) {
  return (
    <Centred>
      <section className="grid justify-items-center gap-4 rounded-card bg-white p-7 text-center shadow-card">
        <h1 className="text-prompt font-bold">{shellText("comingTitle")}</h1>
        <p className="text-muted wrap-anywhere">{shellText("coming").replace("{view}", view)}</p>
        <Button icon={House} onClick={onBack}>
          {shellText("backToHome")}
        </Button>
      </section>
    </Centred>
  );
}

export function PageArea({ view, actions }: { view: ViewState; actions: PageActions }) {
  // Only null or undefined from renderPage brings the placeholder.
  return (
    <PageBoundary page={view} onBack={actions.onBack}>
      {renderPage(view, actions) ?? <PagePlaceholder view={view} onBack={actions.onBack} />}
    </PageBoundary>
  );
}
