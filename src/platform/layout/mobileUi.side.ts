/*
 * Installs the phone layout as soon as the module is evaluated.
 */
import { readPhoneOrigins } from "@/core/native";
import { installAphasiaNativeMobileUi } from "./install";

installAphasiaNativeMobileUi(readPhoneOrigins());
