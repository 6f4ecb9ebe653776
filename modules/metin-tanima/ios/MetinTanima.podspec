Pod::Spec.new do |s|
  s.name           = 'MetinTanima'
  s.version        = '1.0.0'
  s.summary        = 'Reads barcodes and text from the camera, and text from pictures'
  s.author         = 'Varnocu'
  s.homepage       = 'https://varnocu.example'
  s.license        = 'Proprietary'
  s.platforms      = { :ios => '16.4' }
  s.swift_version  = '5.9'
  s.source         = { :git => '' }
  s.static_framework = true

  s.dependency 'ExpoModulesCore'

  s.source_files = '**/*.swift'
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
end
