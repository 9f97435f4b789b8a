package com.zorvane.web

import android.webkit.WebSettings
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class WebAgentModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("WebAgent")

    /** What the phone's web views call themselves. */
    AsyncFunction<String>("getUserAgent") {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      return@AsyncFunction WebSettings.getDefaultUserAgent(context)
    }
  }
}
