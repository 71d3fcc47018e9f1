/*
 * Registers the shared screen tests for Cantonese, for three named screens.
 */
import { testScreens } from "./support/testScreens";

testScreens("cantonese", ["small phone, keyboard open", "desktop", "phone"]);
