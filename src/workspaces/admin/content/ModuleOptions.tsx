/*
 * Turns the table of module labels into options, in its order.
 */
import { CONTENT_MODULE_LABELS } from "./types";

export const ModuleOptions = () =>
  Object.entries(CONTENT_MODULE_LABELS).map(([module, label]) => (
    <option key={module} value={module}>
      {label}
    </option>
  ));
