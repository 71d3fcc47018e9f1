/*
 * Runs the recorder installation as a side effect of being imported.
 */
import { getTrustedOrigins } from "../output/nativeShell";
import { installAphasiaNativeRecorderShim } from "./nativeRecorderShim";

installAphasiaNativeRecorderShim(getTrustedOrigins());
