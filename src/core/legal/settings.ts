import { type OperatorInfo, readOperatorInfo } from "./operator";
import { describeOwnServices, type OutsideService, readOutsideServices } from "./outsideServices";

type ProductInfo = {
  /** The name under which people know the application. */
  name: string;
  /** The phone application's own identifier. */
  packageName: string;
  filingNumber: string;
  /** Where the authority that keeps the filing can be asked about it. */
  filingRegister: string;
};

/** Everything that the legal texts take from the configuration. */
export type LegalSettings = {
  operator: OperatorInfo;
  product: ProductInfo;
  outsideServices: readonly OutsideService[];
  ownServices: readonly string[];
  /** The outside services that get recordings, by the names that the operator gave. */
  listeners: readonly string[];
};

const NOT_STATED = "（运营者尚未填写）";

/** A gap would read as if there were nothing to say. */
function stateGaps<Texts extends Record<string, string>>(texts: Texts): Texts {
  return Object.fromEntries(
    Object.entries(texts).map(([key, text]) => [key, text.trim() || NOT_STATED]),
  ) as Texts;
}

export function readLegalSettings(env: Readonly<Record<string, string | undefined>>): LegalSettings {
  const services = readOutsideServices(env);
  const listeners = services.flatMap(({ getsRecordings, name }) => (getsRecordings && name ? name : []));
  return {
    operator: stateGaps(readOperatorInfo(env)),
    product: {
      ...stateGaps({
        name: env.VITE_PRODUCT_NAME || "语言练习",
        packageName: env.VITE_APP_PACKAGE_NAME ?? "",
        filingNumber: env.VITE_APP_FILING_NUMBER ?? "",
      }),
      filingRegister: env.VITE_APP_FILING_REGISTER ?? "",
    },
    ownServices: describeOwnServices(env),
    listeners: [...new Set(listeners)],
    outsideServices: services.map((service) => ({ ...service, name: service.name || NOT_STATED })),
  };
}
