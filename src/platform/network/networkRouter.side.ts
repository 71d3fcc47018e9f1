/*
 * Puts the routing into the real window on evaluation.
 */
import { readPhoneOrigins } from "@/core/native";
import { installAphasiaAppStoreRuntime } from "./networkRouter";

installAphasiaAppStoreRuntime(window, readPhoneOrigins());
