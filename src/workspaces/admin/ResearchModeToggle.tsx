/*
 * Draws a switch for research mode and a text that tells its present state. The engine keeps the
 * setting; the component holds a copy for drawing and reads it again after each change.
 */
import { useState } from "react";
import { Card, classes } from "@/core/ui";
import { isResearchMode, setResearchMode } from "@/engine";

/** Research mode adds a few fixed items to the trainings on this device. */
export function ResearchModeToggle() {
  // The engine's reader serves as the initializer, so it is called when the component mounts and
  // not at each render. A change made elsewhere meanwhile isn't noticed.
  const [isOn, setOn] = useState(isResearchMode);
  // Writes the opposite, then shows what can be read back. If it was off and true couldn't be
  // stored, the second read gives false and the switch stays off.
  const toggle = () => {
    setResearchMode(!isOn);
    // A full device may not have stored it.
    setOn(isResearchMode());
  };
  return (
    <Card className="flex items-center justify-between gap-4">
      <div>
        <h2 id="research-mode" className="text-base">
          研究模式
        </h2>
        <p id="research-mode-state" className="text-guide text-muted">
          {isOn
            ? "已开启 — 训练中会插入少量锚定题用于纵向数据收集（不影响训练难度和进度）"
            : "已关闭 — 纯训练模式，无额外题目介入"}
        </p>
        <p id="research-mode-reach" className="text-guide text-muted">
          只对这台设备有效，不影响其他设备上的练习者。
        </p>
      </div>
      <button
        type="button"
        role="switch"
        aria-checked={isOn}
        aria-labelledby="research-mode"
        aria-describedby="research-mode-state research-mode-reach"
        onClick={toggle}
        className={classes(
          "flex h-11 w-20 shrink-0 rounded-full p-1.5 transition-colors duration-150",
          isOn ? "justify-end bg-deep-indigo" : "bg-edge",
        )}
      >
        <span className="size-8 rounded-full bg-white shadow-card" />
      </button>
    </Card>
  );
}
