import { useEffect, useState } from "react";

/** Whether the application fills the screen, and the switch, which fails where the browser refuses. */
export function useFullScreen(): [isFull: boolean, toggle: () => Promise<void>] {
  const [isFull, setFull] = useState(() => Boolean(document.fullscreenElement));
  useEffect(() => {
    const onChange = () => setFull(Boolean(document.fullscreenElement));
    document.addEventListener("fullscreenchange", onChange);
    return () => document.removeEventListener("fullscreenchange", onChange);
  }, []);
  const toggle = async () => {
    if (document.fullscreenElement) await document.exitFullscreen();
    else await document.documentElement.requestFullscreen();
  };
  return [isFull, toggle];
}
