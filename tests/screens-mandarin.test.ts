/*
 * Registers the shared screen tests for Mandarin, with the default screens.
 */
import { testScreens } from "./support/testScreens";

testScreens("mandarin");
