/*
 * Greets the learner by name, or as a guest, and offers the switch between the two scripts beside
 * the greeting. Both components read the current language through useLanguage; the switch keeps no
 * state of its own. A press sets the training language, and the button whose language equals it is
 * marked as pressed, which also drives its look through the aria-pressed styles.
 */
import { setTrainingLanguage, updateUserProfile, useLanguage } from "@/core";
import { classes } from "@/core/ui";

/** Each name holds the word that is seen: whoever steers by voice calls that. */
const SCRIPTS = [
  { language: "mandarin", lang: "zh-CN", label: "简体", name: "切换为简体中文" },
  { language: "cantonese", lang: "zh-HK", label: "繁體", name: "切換為繁體中文" },
] as const;

/** The phone app's layer finds the switch by its attribute, and in it one box with the two buttons. */
function LanguageSwitch() {
  const { trainingLanguage } = useLanguage();
  return (
    <div data-app-language-switch>
      <div className="inline-flex rounded-chip bg-sunk p-0.5 md:rounded-control md:p-1">
        {SCRIPTS.map(({ language, lang, label, name }) => (
          <button
            key={language}
            type="button"
            lang={lang}
            aria-label={name}
            aria-pressed={language === trainingLanguage}
            onClick={() => {
              // The page's language is set before the profile update starts, and nothing here
              // waits for that update.
              setTrainingLanguage(language);
              void updateUserProfile({ trainingLanguage: language });
            }}
            className={classes(
              "min-h-11 min-w-12 rounded-[0.5rem] px-2 font-bold text-muted text-note leading-none transition-colors duration-150",
              "aria-pressed:bg-white aria-pressed:text-brand aria-pressed:shadow-card",
              "md:min-h-touch md:rounded-[0.75rem] md:px-5 md:text-base",
            )}
          >
            {label}
          </button>
        ))}
      </div>
    </div>
  );
}

/** Without a name it greets a guest. */
export function Greeting({ name }: { name: string | undefined }) {
  const { strings } = useLanguage();
  // The name goes in through a function because replace gives "$" sequences in a plain string a
  // meaning: "A$&B" would come out as "A{name}B". An empty name is not a guest; only undefined is.
  const greeting =
    name === undefined ? strings.welcomeGuest : strings.welcomeUser.replace("{name}", () => name);
  return (
    <header className="flex flex-wrap items-end gap-3 pt-1 md:items-center md:p-0">
      <div className="min-w-0 grow basis-[11rem]">
        <h1 className="text-lead leading-tight wrap-anywhere md:text-title">
          {greeting}
          <span aria-hidden className="ml-1 text-accent">
            ✦
          </span>
        </h1>
        <p className="mt-1 text-balance text-muted leading-normal">{strings.todayTip}</p>
      </div>
      <LanguageSwitch />
    </header>
  );
}
