package com.zorvane.notifications

import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/**
 * Tells the scripts that a push may have been opened while the app runs. The messaging client keeps the push first and
 * brings the app to the front then, which arrives here as a new intent. Other intents, such as links, arrive here too:
 * whoever listens asks the client whether there is a push.
 */
class NotificationEmitterModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("NotificationEmitter")

    Events("NotificationReceived")

    OnNewIntent {
      sendEvent("NotificationReceived")
    }
  }
}
